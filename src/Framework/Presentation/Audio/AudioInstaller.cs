using Autofac;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Settings;
using Gatehouse.Engine.Wiring;

namespace Gatehouse.Framework.Presentation.Audio;

/// <summary>Gives a scene its music and sounds, as the settings list them.</summary>
public sealed class AudioInstaller : Installer
{
    public override void Install(ContainerBuilder builder)
    {
        builder.Settings<MusicSettings>();
        builder.Settings<SoundSettings>();
        builder.Single<MusicService>();

        // At once: buttons sound without asking for the service, and muted they must not.
        builder.Single<SoundService>().AutoActivate();
    }
}
