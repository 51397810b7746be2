using Gatehouse.Engine.Interface;
using Gatehouse.Engine.Interface.Pointing;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Wiring;
using Gatehouse.Framework.Foundation.Formatting;
using Gatehouse.Framework.Foundation.Messages;
using Gatehouse.Prison.Money;

namespace Gatehouse.Prison.Menus.Widgets;

/// <summary>What a price is paid in.</summary>
public enum CurrencyType
{
    MONEY,
    GEMS,
}

/// <summary>A button with a price. It reacts exactly while the player can pay it.</summary>
public sealed class BuyButton : PrisonButtonBase
{
    private double _price;

    [Field]
    private readonly CurrencyType _type = CurrencyType.MONEY;

    [Field]
    private readonly Label _priceLabel = null!;

    [Inject]
    private readonly CurrencyService _currency = null!;

    [Inject]
    private readonly MessageBus _messages = null!;

    /// <summary>Off, the button rests whatever the player has: power is lacking, or work is going on.</summary>
    public bool IsAllowed
    {
        get;
        set
        {
            field = value;
            Refresh();
        }
    } = true;

    public void SetPrice(double price)
    {
        _price = price;
        _priceLabel.Text = _type == CurrencyType.GEMS ? price.ToCommaSeparated("N0") : price.ToShortUnitWithUnits();
        Refresh();
    }

    protected override void OnActivate()
    {
        base.OnActivate();
        _messages.Subscribe<MoneyChangedEvent>(OnMoneyChanged);
        _messages.Subscribe<GemsChangedEvent>(OnGemsChanged);
        Refresh();
    }

    protected override void OnDeactivate()
    {
        base.OnDeactivate();
        _messages.UnSubscribe<MoneyChangedEvent>(OnMoneyChanged);
        _messages.UnSubscribe<GemsChangedEvent>(OnGemsChanged);
    }

    /// <summary>A double click buys one. Whoever clicks on wants more, but nobody pays gems for what has come under his hand.</summary>
    public override void OnPointerDown(PointerEvent pointer)
    {
        if (pointer.ClickCount != 2 && (_type == CurrencyType.MONEY || pointer.IsAimed))
        {
            base.OnPointerDown(pointer);
        }
    }

    private void OnMoneyChanged(MoneyChangedEvent change) => Refresh();

    private void OnGemsChanged(GemsChangedEvent change) => Refresh();

    private void Refresh() => Interactable = IsAllowed && HasEnoughMoney();

    private bool HasEnoughMoney() => _type == CurrencyType.GEMS ? _currency.CanAffordGems((int)_price) : _currency.CanAffordMoneyPrice(_price);
}
