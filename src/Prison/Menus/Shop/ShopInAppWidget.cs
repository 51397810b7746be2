using Gatehouse.Engine.Interface;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Waiting;
using Gatehouse.Engine.Wiring;
using Gatehouse.Framework.Data.Store;
using Gatehouse.Framework.Monetisation.Store;

namespace Gatehouse.Prison.Menus.Shop;

/// <summary>A pack of the shop: what is in it, what it costs, and a button that buys it.</summary>
public abstract class ShopInAppWidget : Component
{
    [Field]
    private readonly Label _priceLabel = null!;

    [Inject]
    private readonly ShopService _shop = null!;

    [Inject]
    private readonly NativeInAppSystem _store = null!;

    private InAppStaticModel _inApp = new();

    [Field]
    protected Button PurchaseButton { get; private set; } = null!;

    /// <summary>Where the store has no price, the designers' own stands for it.</summary>
    public virtual void SetData(InAppStaticModel inApp)
    {
        _inApp = inApp;
        _priceLabel.Text = _store.NativeInApps.GetValueOrDefault(inApp.Sku) is { PriceValue: not 0 } product
            ? product.Price
            : $"{inApp.Pseudoprice}$";
    }

    /// <summary>Shows what the player has by now.</summary>
    public virtual void Refresh()
    {
    }

    protected override void OnCreate() => PurchaseButton.Clicked += () => _shop.Buy(_inApp).Forget();
}
