using Autofac;
using Gatehouse.Engine.Settings;
using Gatehouse.Engine.Wiring;

namespace Gatehouse.Prison.Levels;

/// <summary>The prisons of the chain, and the camera over the one that is loaded.</summary>
public sealed class LevelsModule : Module
{
    protected override void Load(ContainerBuilder builder)
    {
        builder.Settings<PrisonersSettings>("PrisonersSystem.Settings");
        builder.Single<PrisonLevelsCameraService>();
        builder.Single<PrisonLevelsSystem>();
    }
}
