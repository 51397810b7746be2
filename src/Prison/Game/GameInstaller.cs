/*
 * Fills the container with all that the prison needs. Objects that already exist in the scene come
 * in through fields and are registered as they are, while the rest is registered by one module for
 * each area.
 */
using Autofac;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Wiring;
using Gatehouse.Framework.Startup.Screens;
using Gatehouse.Framework.World.CameraBounds;
using Gatehouse.Prison.Economy;
using Gatehouse.Prison.Game.Events;
using Gatehouse.Prison.Levels;
using Gatehouse.Prison.Menus;
using Gatehouse.Prison.Money;
using Gatehouse.Prison.People;
using Gatehouse.Prison.Saves;
using Gatehouse.Prison.Tutorials;
using Gatehouse.Prison.World.Time;
using Gatehouse.Prison.World.Zones;

namespace Gatehouse.Prison.Game;

/// <summary>Binds everything that the prison is made of.</summary>
public sealed class GameInstaller : Installer
{
    [Field]
    private readonly GameSystem _gameSystem = null!;

    [Field]
    private readonly CameraBounds3d _gameplayCamera = null!;

    [Field]
    private readonly PrisonUISystem _ui = null!;

    [Field]
    private readonly LoadingScreen _travelScreen = null!;

    /// <summary>All tutorials lie below it, with what they show.</summary>
    [Field]
    private readonly SceneObject _tutorials = null!;

    public override void Install(ContainerBuilder builder)
    {
        builder.Existing(_gameSystem);
        builder.Existing(_gameplayCamera);
        // The zoom must sit on the same object as the camera bounds, since Get looks there and the
        // exclamation mark checks nothing at run time.
        builder.Existing(_gameplayCamera.Object.Get<CameraBounds3dZoom>()!);
        builder.Existing(_travelScreen);
        builder.RegisterModule<MoneyModule>();
        builder.RegisterModule<TimeModule>();
        builder.RegisterModule<ZonesModule>();
        builder.RegisterModule<LevelsModule>();
        builder.RegisterModule<PeopleModule>();
        builder.RegisterModule<EconomyModule>();
        builder.RegisterModule<SavesModule>();
        // This module and the one for the tutorials take an object of the scene, so they are
        // created here instead of by type. Their fields must be filled before Install runs.
        builder.RegisterModule(new MenusModule(_ui));
        builder.RegisterModule(new TutorialsModule(_tutorials));
        // The order of modules matters only where two register the same service, as Autofac then
        // resolves the later one by default.
        builder.RegisterModule<EventsModule>();
        builder.Single<PrisonLocalNotificationGenerator>();
    }
}
