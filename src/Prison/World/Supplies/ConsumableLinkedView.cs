using Gatehouse.Engine.Scenes;
using Gatehouse.Prison.World.Zones;

namespace Gatehouse.Prison.World.Supplies;

/// <summary>
/// A cart, shelf or counter on which meals or clothes pile up. Below it lies a set of piles, for clothes one for whoever
/// wears them, such as "LowHigh", and in each set the piles from the least to all that there is room for.
/// </summary>
public sealed class ConsumableLinkedView : Component
{
    private SceneObject? _clothes;
    private int _shown = -1;

    /// <summary>Clothes have the colours of those who wear them. When there is nobody, they stay as they were.</summary>
    public void SetClothesType(params IEnumerable<Danger> dangers)
    {
        var name = string.Concat(dangers);
        if (name.Length > 0 && name != _clothes?.Name)
        {
            var shown = _shown;
            Show(-1);
            _clothes = Object.Find(name);
            Show(shown);
        }
    }

    public void Refresh(int quantity, int maxQuantity)
    {
        _clothes ??= Object.Children[0];
        Show(quantity <= 0 || maxQuantity <= 0 ? -1 : Math.Min(quantity * 2 / maxQuantity, 2));
    }

    private void Show(int pile)
    {
        _shown = pile;
        for (var i = 0; i < _clothes?.Children.Count; i++)
        {
            _clothes.Children[i].Active = i == pile;
        }
    }
}
