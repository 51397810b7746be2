using Autofac;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Settings;
using Gatehouse.Engine.Wiring;

namespace Gatehouse.Framework.Monetisation.Videos;

/// <summary>Binds the videos, and the network that stands on the same object.</summary>
public sealed class VideoAdInstaller : Installer
{
    public override void Install(ContainerBuilder builder)
    {
        builder.Settings<VideoAdCardSettings>("VideoAdCard");
        builder.Existing(Object.Get<IAdNetwork>()!);
        builder.Single<AdNetworkVideoProvider>();
        builder.Single<VideoAdSystem>();
    }
}
