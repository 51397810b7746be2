using System.Globalization;
using Gatehouse.Engine.Interface;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Wiring;
using Gatehouse.Framework.Foundation;
using Gatehouse.Framework.Foundation.Formatting;

namespace Gatehouse.Prison.Menus.Widgets;

/// <summary>Lets the label that carries it show money that comes, in green and with a plus, or that goes, in red.</summary>
public sealed class MoneyLabelWidget : Component
{
    [Inject]
    private readonly ColorLibrary _colors = null!;

    private Label Label => field ??= Object.Get<Label>()!;

    public void SetAmount(double amount) => Label.Text = GetAmountText(amount);

    /// <param name="format">A text with "{0}" in place of the amount.</param>
    /// <param name="amount">What comes, or a negative number for what goes.</param>
    public void SetFormatedText(string format, double amount) =>
        Label.Text = string.Format(CultureInfo.InvariantCulture, format, GetAmountText(amount));

    public string GetAmountText(double amount)
    {
        var color = _colors.GetAssociatedColor(amount > 0 ? "StatDisplayerGreen" : amount < 0 ? "StatDisplayerRed" : "StatDisplayerGrey");
        return $"<color={color}>{Signed(amount)}</color>";
    }

    /// <summary>The amount with its sign, also when it is positive.</summary>
    internal static string Signed(double amount) => (amount > 0 ? "+" : "") + amount.ToShortUnitWithUnits();
}
