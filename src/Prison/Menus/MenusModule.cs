/*
 * Hands the container the header, the effects service and the menus that already exist below the
 * UI object, and registers the services that the container makes itself. The lookups include
 * inactive objects, because a menu or header that is hidden at this moment must still be found.
 */
using Autofac;
using Gatehouse.Engine.Settings;
using Gatehouse.Engine.Wiring;
using Gatehouse.Framework.Foundation;
using Gatehouse.Framework.Presentation.Menus;
using Gatehouse.Prison.Menus.Shop;
using Gatehouse.Prison.Menus.StatLines;
using Gatehouse.Prison.Menus.Widgets;

namespace Gatehouse.Prison.Menus;

/// <summary>Lets everybody ask for the header, the main menu and every other menu by its own type.</summary>
public sealed class MenusModule(PrisonUISystem ui) : Module
{
    private const int DeltaDisplayers = 6;

    protected override void Load(ContainerBuilder builder)
    {
        builder.Single<ZoneStatsGenerator>();
        builder.Single<ConsumableStatsGenerator>();
        builder.Existing<UISystem>(ui);
        builder.Existing(ui.Object.GetBelow<PrisonHeader>(includeInactive: true)!);
        builder.Existing(ui.Object.GetBelow<ResourcesEffectsService>(includeInactive: true)!);
        foreach (var menu in ui.Object.GetAllBelow<Menu>(includeInactive: true))
        {
            builder.Existing(menu);
        }

        var displayer = ui.Object.GetBelow<DeltaDisplayer>(includeInactive: true)!;
        builder.Settings<DeltaSettings>("DeltaDisplayer.Settings");
        // AutoActivate builds the pool together with the container instead of at the first
        // request. ExternallyOwned means that disposing the container doesn't dispose the pool.
        builder.Register(container => new InternalPool<DeltaDisplayer>(
            displayer, displayer.Object.Parent!, DeltaDisplayers, container.Resolve<ILifetimeScope>())).SingleInstance().ExternallyOwned().AutoActivate();

        builder.Single<ShopService>();
        builder.Single<ReviewService>();
    }
}
