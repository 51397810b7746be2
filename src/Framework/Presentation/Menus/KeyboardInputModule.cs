using System.Numerics;
using Gatehouse.Engine;
using Gatehouse.Engine.Input;
using Gatehouse.Engine.Interface;
using Gatehouse.Engine.Interface.Pointing;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Wiring;

namespace Gatehouse.Framework.Presentation.Menus;

/// <summary>Lets the keyboard do what a pointer does: arrows lead from button to button, and Enter presses the one that is marked.</summary>
/// <remarks>Enter acts as a finger on the button: whatever is covered, moving or withheld from fingers is so from keys.</remarks>
public sealed class KeyboardInputModule : Component, IUpdated
{
    private const int Finger = 1000;
    private const float MarkWidth = 6;

    private static readonly (Key Key, Vector2 Way)[] Arrows =
        [(Key.Left, -Vector2.UnitX), (Key.Right, Vector2.UnitX), (Key.Down, -Vector2.UnitY), (Key.Up, Vector2.UnitY)];

    [Field]
    private readonly float _inputActionsPerSecond = 10;

    /// <summary>Seconds until an arrow that is held goes on by itself.</summary>
    [Field]
    private readonly float _repeatDelay = 0.5f;

    [Field]
    private readonly Color _markColor = Color.White;

    [Inject]
    private readonly PlayerInput _input = null!;

    [Inject]
    private readonly PointerDispatch _dispatch = null!;

    [Inject]
    private readonly Canvases _canvases = null!;

    [Inject]
    private readonly SceneService _scenes = null!;

    /// <summary>The last one decides: hurried fingers have not let go of the one before.</summary>
    private (Key Key, Vector2 Way) _arrow = Arrows[0];

    private InterfacePart? _selected;
    private (float Width, Color Color) _edge;
    private float _wait;
    private float _sinceEnter;

    /// <summary>What Enter presses while nothing is marked: the accepting button of the top menu.</summary>
    public Button? AcceptButton { get; set; }

    public void Update(float seconds)
    {
        if (_selected is not null && (_input.Pointers[0].WasPressed() || !CanReach(_selected)))
        {
            Select(null);
        }

        _wait -= seconds;
        _sinceEnter += seconds;
        var (isNew, isEntered) = (false, _input.WasPressed(Key.Enter));
        foreach (var arrow in Arrows)
        {
            if (_input.WasPressed(arrow.Key))
            {
                (_arrow, isNew) = (arrow, true);
            }
        }

        var isDue = isNew || (_wait <= 0 && _input.IsHeld(_arrow.Key));
        if ((!isDue && !isEntered) || FindParts<TextEntry>().Any(static entry => entry.HasFocus))
        {
            return;
        }

        if (isEntered)
        {
            Enter();
        }
        else
        {
            _wait = isNew ? _repeatDelay : 1 / _inputActionsPerSecond;
            Move(_arrow.Way);
        }
    }

    protected override void OnDeactivate() => Select(null);

    private void Enter()
    {
        // Whoever strikes on and on has not read the question yet.
        var accept = _sinceEnter > PointerDispatch.TimeToLook ? AcceptButton : null;
        _sinceEnter = 0f;
        if ((_selected ?? accept) is { } button && CanReach(button))
        {
            _input.Click(button.Rectangle.MiddleOnScreen, Finger);
        }
    }

    private void Move(Vector2 way)
    {
        var buttons = FindParts<InterfacePart>().Where(CanMark);
        if (_selected is null)
        {
            var middle = _canvases.Size * _canvases.Scale / 2;
            Select(AcceptButton is not null && CanReach(AcceptButton)
                ? AcceptButton
                : buttons.MinBy(part => Vector2.Distance(part.Rectangle.MiddleOnScreen, middle)));
            return;
        }

        var from = _selected.Rectangle.MiddleOnScreen;
        Select(buttons.Where(part => Vector2.Dot(WayTo(part), way) > WayTo(part).Length() / 2)
            .MinBy(part => WayTo(part).LengthSquared() / Vector2.Dot(WayTo(part), way)) ?? _selected);
        if (IsBeyondEdge(_selected))
        {
            FindListAround(_selected)!.ScrollToCenter(_selected.Rectangle);
        }

        Vector2 WayTo(InterfacePart part) => part.Rectangle.MiddleOnScreen - from;
    }

    private bool CanMark(InterfacePart part) =>
        part != _selected && part is Button { Interactable: true } or Toggle { Interactable: true } && !_canvases.IsFilledBy(part)
        && (CanReach(part) || IsBeyondEdge(part));

    /// <summary>It lies in the same list as what is marked, and comes into sight when it is marked itself.</summary>
    private bool IsBeyondEdge(InterfacePart part) =>
        part.IsActive && FindListAround(part) is { } list && list == FindListAround(_selected) && !list.Rectangle.Contains(part.Rectangle.MiddleOnScreen);

    private static ScrollView? FindListAround(InterfacePart? part) => part?.Object.GetAbove<ScrollView>();

    private void Select(InterfacePart? part)
    {
        if (_selected?.Object.Get<Image>() is { } before)
        {
            (before.Edge, before.EdgeColor) = _edge;
        }

        _selected = part;
        if (part?.Object.Get<Image>() is { } now)
        {
            _edge = (now.Edge, now.EdgeColor);
            (now.Edge, now.EdgeColor) = (MarkWidth, _markColor);
        }
    }

    /// <summary>A finger on its middle would press it.</summary>
    private bool CanReach(InterfacePart part) => part.IsActive && _dispatch.FindPressed(part.Rectangle.MiddleOnScreen) == part.Object;

    private IEnumerable<T> FindParts<T>()
        where T : InterfacePart => _scenes.Loaded.SelectMany(static scene => scene.Roots).SelectMany(static root => root.GetAllBelow<T>());
}
