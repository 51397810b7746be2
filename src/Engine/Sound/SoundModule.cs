using Autofac;
using Gatehouse.Engine.Wiring;

namespace Gatehouse.Engine.Sound;

/// <summary>Binds the loudspeaker. Only a host with a window takes it in.</summary>
public sealed class SoundModule : Module
{
    protected override void Load(ContainerBuilder builder) => builder.Single<Speaker>();
}
