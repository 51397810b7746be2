using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Tweens;
using Gatehouse.Framework.Presentation.Menus;

namespace Gatehouse.Framework.Presentation.Buttons;

/// <summary>Lets exactly one of the tabs below it be chosen.</summary>
public sealed class TabButtonsGroup : Component
{
    private TabButton[] _buttons = [];

    /// <summary>Another tab is chosen, with its number in the order of the tree.</summary>
    public event Action<int>? TabSelected;

    public int SelectedTabButtonIndex { get; private set; } = -1;

    /// <summary>Takes over the tabs that are below now, and chooses one without a word.</summary>
    public void Initialize(int chosen = 0)
    {
        Dispose();
        _buttons = [.. Object.GetAllBelow<TabButton>(includeInactive: true)];
        foreach (var button in _buttons)
        {
            button.Initialize();
        }

        SelectedTabButtonIndex = _buttons.Length > chosen ? chosen : -1;
        Select(chosen);
        foreach (var button in _buttons)
        {
            button.Selected += OnTabButtonSelected;
        }
    }

    public void Dispose()
    {
        foreach (var button in _buttons)
        {
            button.Selected -= OnTabButtonSelected;
        }

        _buttons = [];
    }

    public void Select(int index)
    {
        if (index >= 0 && index < _buttons.Length)
        {
            _buttons[index].Select();
        }
    }

    private void OnTabButtonSelected(TabButton selected)
    {
        SelectedTabButtonIndex = Array.IndexOf(_buttons, selected);
        foreach (var other in _buttons.Where(button => button != selected))
        {
            other.Interactable = false;
            if (other.IsSelected)
            {
                other.Deselect();
            }
        }

        // One change at a time: the next tab can be chosen when both looks have settled.
        new Sequence().For(this).Interval(UIAnimations.Duration).Call(() => Array.ForEach(_buttons, button => button.Interactable = true));
        TabSelected?.Invoke(SelectedTabButtonIndex);
    }
}
