/*
 * Registers with Autofac the services that both hosts share; HeadlessHost and WindowHost hand it
 * to Host.Wire ahead of their other modules. The content folder, the clock and the component types
 * go in as objects that exist already, while the factories run only when something first asks for
 * their result. Autofac takes the last registration of a service as its default, so a module that
 * comes later can replace one made here.
 */
using System.Reflection;
using Autofac;
using Gatehouse.Engine.Drawing;
using Gatehouse.Engine.Drawing.Animation;
using Gatehouse.Engine.Drawing.Effects;
using Gatehouse.Engine.Drawing.Models;
using Gatehouse.Engine.Files;
using Gatehouse.Engine.Frames;
using Gatehouse.Engine.Input;
using Gatehouse.Engine.Interface;
using Gatehouse.Engine.Machines;
using Gatehouse.Engine.Paths;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Settings;
using Gatehouse.Engine.Sound;
using Gatehouse.Engine.Texts;
using Gatehouse.Engine.Touch;
using Gatehouse.Engine.Tweens;
using Gatehouse.Engine.Waiting;
using Gatehouse.Engine.Wiring;

namespace Gatehouse.Engine.Hosts;

/// <summary>What every host offers, with window or without.</summary>
/// <param name="content">The game's data.</param>
/// <param name="clock">The host's clock.</param>
/// <param name="libraries">The libraries whose components data may name.</param>
public sealed class EngineModule(ContentFolder content, Clock clock, IReadOnlyList<Assembly> libraries) : Autofac.Module
{
    protected override void Load(ContainerBuilder builder)
    {
        builder.RegisterModule<InjectionModule>();
        builder.Existing(content);
        // One object under two services: Host steps it as Clock and Frame reads DeltaTime from it
        // as IClock, so both must lead to the same instance.
        builder.RegisterInstance(clock).As<Clock, IClock>();
        builder.RegisterInstance(new ComponentTypes([typeof(EngineModule).Assembly, .. libraries]));
        builder.Register(_ => Chance.Begin()).SingleInstance();
        builder.Single<MainThread>();
        builder.Single<ApplicationLife>();
        builder.Register(_ => PlayerFolder.Passing()).SingleInstance();
        builder.Single<Preferences>();
        builder.Single<Waits>();
        builder.Single<SceneFiles>();
        builder.Single<Templates>();
        builder.Single<SettingsFile>();
        builder.Single<Palette>();
        builder.Single<TextService>();
        builder.Single<RunningComponents>();
        builder.Single<SceneBuilder>();
        builder.Single<SceneService>();
        builder.Single<Colliders>();
        builder.Single<Ground>();
        builder.Single<PathRequests>();
        builder.Single<ModelLibrary>();
        builder.Single<EffectLibrary>();
        builder.Single<ParticleClouds>();
        builder.Single<Animations>();
        builder.Single<Cameras>();
        builder.Single<Daylight>();
        builder.Single<CuttingPlanes>();
        builder.Single<DebugLines>();
        builder.Single<Screen>();
        builder.Single<PlayerInput>();
        builder.Single<TweenPlayer>();
        builder.Single<SoundFiles>();
        builder.Single<MusicChannel>();
        builder.Single<EffectsChannel>();
        builder.RegisterModule<InterfaceModule>();
        // Unlike ComponentTypes, which is made while Load runs, this is made when it is first
        // resolved.
        builder.Register(_ => new ActionTypes([typeof(EngineModule).Assembly, .. libraries])).SingleInstance();
        builder.Single<MachineLibrary>();
        // Autofac fills its sequence of IFrameStep with the parts registered as such, also by
        // later modules. Their FrameMoment decides the stage in which they run, not their place in
        // this list.
        builder.Single<Frame>();
    }
}
