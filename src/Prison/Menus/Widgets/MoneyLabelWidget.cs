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

    /// <param name="amount">What comes, or a negative number for what goes.</param>
    public void SetAmount(double amount) =>
        Label.Text = _colors.Paint(amount > 0 ? "StatDisplayerGreen" : amount < 0 ? "StatDisplayerRed" : "StatDisplayerGrey", Signed(amount));

    /// <summary>The amount with its sign, also when it is positive.</summary>
    internal static string Signed(double amount) => (amount > 0 ? "+" : "") + amount.ToShortUnitWithUnits();
}
