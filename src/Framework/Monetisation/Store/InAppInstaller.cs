/*
 * Registers the settings, the store and the selling systems, which the container then joins
 * through their constructors, as InAppSystem takes NativeInAppSystem and InAppSettings.
 */
using Autofac;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Settings;
using Gatehouse.Engine.Wiring;

namespace Gatehouse.Framework.Monetisation.Store;

/// <summary>Binds everything that sells, and the store that stands on the same object.</summary>
public sealed class InAppInstaller : Installer
{
    public override void Install(ContainerBuilder builder)
    {
        builder.Settings<InAppSettings>();
        builder.Settings<StoreSheetSettings>("StoreSheet");
        builder.Settings<StoreCatalogue>();
        builder.Settings<FunnelSettings>();
        // The container does not build the store but takes the instance that is already there, so
        // it has to exist before Install runs.
        builder.Existing(Object.Get<IStore>()!);
        builder.Single<NativeInAppSystem>();
        builder.Single<InAppSystem>();
        builder.Single<InGameSystem>();
        builder.Single<SalesSystem>();
        builder.Single<FunnelSystem>();
    }
}
