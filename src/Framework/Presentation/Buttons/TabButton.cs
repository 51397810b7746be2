using Gatehouse.Engine.Interface;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Tweens;
using Gatehouse.Framework.Presentation.Menus;

namespace Gatehouse.Framework.Presentation.Buttons;

/// <summary>One of several tabs: it has a look for when it is chosen and one for when it is not, and may widen.</summary>
public class TabButton : Component
{
    private Sequence? _sequence;

    [Field]
    private readonly Button _button = null!;

    [Field]
    private readonly AlphaGroup _selectedArea = null!;

    [Field]
    private readonly AlphaGroup _nonSelectedArea = null!;

    /// <summary>What widens, by its <see cref="LayoutElement"/> if it has one; none keeps its width.</summary>
    [Field]
    private readonly Rectangle? _resizableArea = null;

    [Field]
    private readonly float _nonSelectedWidth = 0;

    [Field]
    private readonly float _selectedWidth = 0;

    public event Action<TabButton>? Selected;

    public event Action<TabButton>? Deselected;

    public bool Interactable { get; set; }

    public bool IsSelected { get; private set; }

    public bool IsTransitioning { get; private set; }

    /// <summary>Makes the tab ready, as one that is not chosen.</summary>
    public void Initialize()
    {
        (Interactable, IsSelected) = (true, false);
        _button.Clicked -= OnClickDetected;
        _button.Clicked += OnClickDetected;
        Play(ShowDeselected());
        _sequence?.Complete();
    }

    /// <summary>Lets go of everybody who listens.</summary>
    public void Dispose() => (Selected, Deselected) = (null, null);

    public void Select()
    {
        if (!IsSelected)
        {
            IsSelected = true;
            Play(ShowSelected());
            Selected?.Invoke(this);
        }
    }

    public void Deselect()
    {
        IsSelected = false;
        Play(ShowDeselected());
        Deselected?.Invoke(this);
    }

    /// <summary>How the tab takes on the look of the chosen one.</summary>
    protected virtual Sequence ShowSelected() => Change(_selectedArea, _nonSelectedArea, _selectedWidth);

    protected virtual Sequence ShowDeselected() => Change(_nonSelectedArea, _selectedArea, _nonSelectedWidth);

    private Sequence Change(AlphaGroup shown, AlphaGroup hidden, float width)
    {
        var change = new Sequence().Append(UIAnimations.FadeIn(shown)).Join(UIAnimations.FadeOut(hidden));
        return _resizableArea is null ? change : change.Join(Widen(_resizableArea, width));
    }

    private static ValueTween Widen(Rectangle area, float width) => area.Object.Get<LayoutElement>() is { } element
        ? element.ResizeTo(element.PreferredSize with { X = width }, UIAnimations.Duration)
        : area.ResizeTo(area.SizeDelta with { X = width }, UIAnimations.Duration);

    private void Play(Sequence look)
    {
        _sequence?.Complete();
        IsTransitioning = true;
        _sequence = new Sequence().For(this).Append(look).Call(() => IsTransitioning = false);
    }

    private void OnClickDetected()
    {
        if (!IsTransitioning && Interactable)
        {
            Select();
        }
    }
}
