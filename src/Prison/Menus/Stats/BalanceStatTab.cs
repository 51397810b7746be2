using Gatehouse.Engine;
using Gatehouse.Engine.Interface;
using Gatehouse.Engine.Scenes;
using Gatehouse.Prison.Menus.Widgets;

namespace Gatehouse.Prison.Menus.Stats;

/// <summary>What is left of a game hour, on a ground that says at once whether it is a gain.</summary>
public sealed class BalanceStatTab : Component
{
    [Field]
    private readonly Label _amountLabel = null!;

    [Field]
    private readonly Color _backgroundColorPositive = Color.White;

    [Field]
    private readonly Color _backgroundColorNegative = Color.White;

    public void SetAmount(double amount)
    {
        Object.Get<Image>()!.Color = amount >= 0 ? _backgroundColorPositive : _backgroundColorNegative;
        _amountLabel.Text = MoneyLabelWidget.Signed(amount);
    }
}
