using Gatehouse.Engine;
using Gatehouse.Engine.Interface;
using Gatehouse.Engine.Scenes;
using Gatehouse.Framework.Presentation.Menus;

namespace Gatehouse.Prison.World.Supplies;

/// <summary>Where a stock lies, with a sign over it that says how much there is.</summary>
public sealed class ConsumableView : Component
{
    [Field]
    private readonly SceneObject _sign = null!;

    [Field]
    private readonly Label _amountLabel = null!;

    [Field]
    private readonly Color _addAmountColor = Color.White;

    [Field]
    private readonly ConsumableLinkedView? _linkedView = null;

    [Field]
    public ConsumableType ConsumableType { get; set; }

    /// <summary>What fills up with the stock, whether the sign shows or not.</summary>
    public ConsumableLinkedView? LinkedView => _linkedView.OrNone();

    public void Refresh(int quantity, int maxQuantity, bool showSign)
    {
        LinkedView?.Refresh(quantity, maxQuantity);
        _sign.Active = showSign;
        var amount = $"{quantity}/{maxQuantity}";
        if (_amountLabel.Text == amount)
        {
            return;
        }

        _amountLabel.Text = amount;
        if (showSign)
        {
            UIAnimations.Flash(_amountLabel, _addAmountColor);
        }
    }
}
