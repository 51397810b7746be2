using Autofac;
using Gatehouse.Engine.Files;
using Gatehouse.Engine.Logging;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Settings;
using Gatehouse.Engine.Wiring;
using Gatehouse.Framework.Data.Json;
using Gatehouse.Framework.Data.Models;
using Gatehouse.Framework.Metagame.Achievements;
using Gatehouse.Framework.Monetisation.Store;
using Gatehouse.Framework.Startup;

namespace Gatehouse.Examples.Town;

/// <summary>
/// Gives the example game a world of its own beside the prison's: game data, settings, a shop, and a folder for all that it
/// keeps for its player. It comes last of the installers, to have the last word.
/// </summary>
public sealed class TownWorldInstaller : Installer
{
    /// <summary>Its place below the content folder, and below the player's.</summary>
    [Field]
    private readonly string _folder = "";

    [Inject]
    private readonly ContentFolder _content = null!;

    [Inject]
    private readonly PlayerFolder _player = null!;

    public override void Install(ContainerBuilder builder)
    {
        if (Path.IsPathRooted(_folder) || _folder.Contains("..", StringComparison.Ordinal))
        {
            throw new DataFileException($"{Object.Path}: the folder \"{_folder}\" does not lie below the game's own");
        }

        var content = new ContentFolder(_content.PathOf(_folder));
        builder.Existing(content);
        builder.Existing(new PlayerFolder(Path.Combine(_player.Root, _folder)));
        builder.Single<Preferences>();
        var settings = new SettingsFile(content);
        Read<KernelSettings>();
        Read<AchievementSettings>();
        Read<StoreCatalogue>();
        builder.Single<JsonSystem>();
        builder.Single<TownGameStaticModel>().As<GameStaticModel>();
        builder.Single<GameDynamicModel>();

        void Read<T>()
            where T : class, new() => builder.Register(_ => settings.Read<T>(typeof(T).Name)).SingleInstance();
    }
}
