/*
 * Adds the amount of gems and an icon to the price and button that ShopInAppWidget sets up.
 */
using Gatehouse.Engine.Interface;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Wiring;
using Gatehouse.Framework.Data.Store;
using Gatehouse.Framework.Foundation.Formatting;
using Gatehouse.Framework.Presentation.Assets;

namespace Gatehouse.Prison.Menus.Shop;

public sealed class GemsInAppWidget : ShopInAppWidget
{
    [Field]
    private readonly Label _gemsAmountLabel = null!;

    [Field]
    private readonly Image _iconImage = null!;

    [Inject]
    private readonly AssetManager _assets = null!;

    public override void SetData(InAppStaticModel inApp)
    {
        base.SetData(inApp);
        _gemsAmountLabel.Text = inApp.Amount1.ToCommaSeparated();
        // The sprite is found by the pack's id in lower case: a pack "GEMS_A" needs a sprite named
        // "gems_a".
        _iconImage.Sprite = _assets.ProvideResourceByName<Sprite>(inApp.Id.ToLowerInvariant());
    }
}
