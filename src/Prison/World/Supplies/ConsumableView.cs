using Gatehouse.Engine;
using Gatehouse.Engine.Interface;
using Gatehouse.Engine.Scenes;
using Gatehouse.Framework.Presentation.Menus;
using Gatehouse.Prison.Data;

namespace Gatehouse.Prison.World.Supplies;

/// <summary>Where consumables lie, with a sign over them that says how many there are.</summary>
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

    /// <summary>What fills up with the consumables, whether the sign shows or not.</summary>
    public ConsumableLinkedView? LinkedView => _linkedView.OrNone();

    /// <summary>The sign shows again with the next refresh.</summary>
    public void Hide() => _sign.Active = false;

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
