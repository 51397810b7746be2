/*
 * Registers the bundle and asset services with Autofac, which finds their constructor arguments on
 * resolving, so these calls need no order, though AssetManager takes FromBundleProvider, which
 * takes BundleCache.
 */
using Autofac;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Settings;
using Gatehouse.Engine.Wiring;

namespace Gatehouse.Framework.Presentation.Assets;

/// <summary>Binds what finds pictures and prefabs by name.</summary>
public sealed class AssetsInstaller : Installer
{
    public override void Install(ContainerBuilder builder)
    {
        builder.Settings<CustomAtlasSettings>();
        builder.Single<BundleCache>();
        builder.Single<FromBundleProvider>();
        builder.Single<AssetManager>();
        builder.Single<BundleRepositories>();
    }
}
