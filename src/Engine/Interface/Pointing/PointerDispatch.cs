using System.Numerics;
using Gatehouse.Engine.Frames;
using Gatehouse.Engine.Input;
using Gatehouse.Engine.Logging;
using Gatehouse.Engine.Scenes;

namespace Gatehouse.Engine.Interface.Pointing;

/// <summary>
/// Brings what the pointers do to the objects of the interface. A press goes to the nearest object at or above the one
/// touched that hears of presses, else of clicks. Its release goes there as well, wherever the pointer is by then.
/// </summary>
public sealed class PointerDispatch(PlayerInput input, Canvases canvases) : IFrameStep
{
    /// <summary>Nobody takes in sooner what his click has changed.</summary>
    public const double TimeToLook = 0.4;

    /// <summary>A press that moves less than this many pixels is no drag.</summary>
    public const float DragThreshold = 10f;

    /// <summary>Clicks that follow each other faster than this count up.</summary>
    private const double DoubleClickTime = 0.3;

    /// <summary>Whoever still presses after this long has seen what came under his hand.</summary>
    private const double TimeToSee = 2;

    private static readonly PointerButton[] Buttons = Enum.GetValues<PointerButton>();

    private readonly Dictionary<(int Pointer, PointerButton Button), PointerEvent> _events = [];
    private readonly Dictionary<int, Hover> _hovers = [];
    private readonly List<IPointerFilter> _filters = [];
    private Area _withdrawn;

    /// <summary>Withholds presses, while a tutorial waits for one button or a menu moves. Of several, the uppermost decides.</summary>
    public IPointerFilter? Filter => _filters.LastOrDefault();

    public FrameMoment Moment => FrameMoment.Input;

    /// <summary>Lets a filter decide, or wait below all others: a scene may come while a question lies above everything.</summary>
    public void AddFilter(IPointerFilter filter, bool isBelow = false)
    {
        _filters.Insert(isBelow ? 0 : _filters.Count, filter);
        LetGo(filter);
    }

    public void RemoveFilter(IPointerFilter filter)
    {
        LetGo(filter);
        _filters.Remove(filter);
    }

    /// <summary>Whether a part of the interface that takes touches lies there.</summary>
    public bool IsOverInterface(Vector2 screenPoint) => canvases.FindAt(screenPoint) is not null;

    /// <summary>
    /// A quick press on the spot of the last one, too soon to be meant for what lies there since. Whoever clicks on and on soon
    /// means it.
    /// </summary>
    public bool IsHasty(Pointer pointer)
    {
        var last = Find(pointer, PointerButton.Left);
        var isQuick = pointer.PressTime - last.PressTime < TimeToLook && IsOnSpot(pointer, last);
        return pointer.PressTime - last.ClickTime < 3 * TimeToLook
            && (isQuick || _withdrawn.Contains(pointer.Position));
    }

    /// <summary>A button goes by itself after this press. The next one may still be meant for it, and not for what lies behind.</summary>
    public void Withdraw(Rectangle button) => _withdrawn = Area.Between(
        button.OnScreen(new Vector2(button.Area.Left, button.Area.Bottom)),
        button.OnScreen(new Vector2(button.Area.Right, button.Area.Top)));

    /// <summary>The same, for the button that was pressed last.</summary>
    public void WithdrawPressed()
    {
        var last = _events.Values.MaxBy(static pointer => pointer.ClickTime);
        if (last?.LastPressed.OrNone()?.Get<Rectangle>() is { } button)
        {
            Withdraw(button);
        }
    }

    /// <summary>The object that a press there would go to.</summary>
    public SceneObject? FindPressed(Vector2 screenPoint) => FindPressed(canvases.FindAt(screenPoint));

    public void Run(float seconds)
    {
        foreach (var hover in _hovers.Values)
        {
            hover.Seen += seconds;
        }

        foreach (var pointer in input.Pointers)
        {
            var hover = Follow(pointer);
            foreach (var button in Buttons)
            {
                var now = Find(pointer, button);
                (now.Position, now.Delta) = (pointer.Position, pointer.Delta);
                now.Under = hover.Under;
                if (pointer.WasPressed(button))
                {
                    Press(now, pointer, hover);
                }

                if (pointer.IsHeld(button) || pointer.WasReleased(button))
                {
                    Drag(now);
                }

                if (pointer.WasReleased(button))
                {
                    Release(now, pointer);
                }
            }

            if (pointer.Id == PlayerInput.Mouse && input.Wheel != Vector2.Zero)
            {
                var turned = Find(pointer, PointerButton.Left);
                turned.Wheel = input.Wheel;
                Send<IWheel>(Nearest<IWheel>(hover.Under), turned, static (handler, pointer) => handler.OnWheel(pointer));
            }
        }

        LiftFingers();
    }

    /// <summary>The nearest object at or above another one that has an active handler of a kind.</summary>
    public static SceneObject? Nearest<T>(SceneObject? from)
        where T : class
    {
        for (var item = from; item is not null; item = item.Parent)
        {
            foreach (var component in item.Components)
            {
                if (component is T && component.IsActive)
                {
                    return item;
                }
            }
        }

        return null;
    }

    private static SceneObject? FindPressed(SceneObject? under) => Nearest<IPointerDown>(under) ?? Nearest<IPointerClick>(under);

    private static bool IsOnSpot(Pointer pointer, PointerEvent last) => Vector2.Distance(pointer.Position, last.PressPosition) < DragThreshold;

    private static void Send<T>(SceneObject? target, PointerEvent pointer, Action<T, PointerEvent> call)
        where T : class
    {
        if (target is null)
        {
            return;
        }

        // A handler may add components or destroy the object.
        for (var i = 0; i < target.Components.Count; i++)
        {
            if (target.Components[i] is T handler && target.Components[i].IsActive)
            {
                try
                {
                    call(handler, pointer);
                }
                catch (Exception error)
                {
                    Log.Exception(error, $"{handler.GetType().Name} on {target.Path}");
                }
            }
        }
    }

    /// <summary>Whatever fingers hold while the uppermost filter comes or goes was meant for what was there before.</summary>
    private void LetGo(IPointerFilter filter)
    {
        if (filter == Filter)
        {
            foreach (var held in _events.Values)
            {
                held.CanClick = false;
            }
        }
    }

    private void Press(PointerEvent now, Pointer pointer, Hover hover)
    {
        var listener = Nearest<IPointerDown>(now.Under);
        var target = listener ?? Nearest<IPointerClick>(now.Under);

        // Nobody aims at what glides by, nor at what has just come.
        var isSame = target is not null && target == now.LastPressed;
        var isGliding = now.Under?.GetAbove<ScrollView>() is { IsGliding: true };
        var isMeant = !isGliding && (isSame || !IsHasty(pointer));
        var isQuick = pointer.PressTime - now.PressTime < DoubleClickTime && (isSame || IsOnSpot(pointer, now));
        now.ClickCount = isQuick ? now.ClickCount + 1 : 1;
        now.IsAimed = hover.Seen > TimeToSee || (hover.HasCome && pointer.PressTime - now.ClickTime > TimeToLook);
        (now.CanClick, now.IsDragging, now.PressPosition) = (true, false, now.Position);

        // What only stops a list is no click: the next one is the first.
        now.PressTime = isGliding ? double.NegativeInfinity : pointer.PressTime;
        _withdrawn = default;
        if (isMeant)
        {
            (now.Pressed, now.LastPressed, now.ClickTime) = (target, target, pointer.PressTime);
        }

        now.IsHeard = isMeant && listener is not null && IsClickable(listener, true, out _);
        if (now.IsHeard)
        {
            Send<IPointerDown>(listener, now, static (handler, pointer) => handler.OnPointerDown(pointer));
        }

        // Looked up after the press: a button may have switched off the scroll view around it.
        var dragged = Nearest<IDrag>(now.Under);
        now.Dragged = IsClickable(dragged, true, out _) ? dragged : null;
        Send<IDrag>(now.Dragged, now, static (handler, pointer) => handler.OnDragPossible(pointer));
    }

    private void Drag(PointerEvent now)
    {
        if (now.Dragged is not { } dragged || now.Delta == Vector2.Zero)
        {
            return;
        }

        if (!now.IsDragging && Vector2.Distance(now.Position, now.PressPosition) >= DragThreshold)
        {
            now.IsDragging = true;
            Send<IDrag>(dragged, now, static (handler, pointer) => handler.OnDragStart(pointer));
        }

        if (!now.IsDragging)
        {
            return;
        }

        if (now.Pressed != dragged && now.CanClick)
        {
            // The drag takes the press over, as when a list is moved by one of its buttons.
            now.CanClick = false;
            Send<IPointerUp>(now.Pressed, now, static (handler, pointer) => handler.OnPointerUp(pointer));
            now.Pressed = null;
        }

        Send<IDrag>(dragged, now, static (handler, pointer) => handler.OnDrag(pointer));
    }

    private void Release(PointerEvent now, Pointer pointer)
    {
        now.CanClick &= !pointer.WasLost;

        // The click itself may bring another filter, or take this one away.
        var filter = Filter;
        var isClickable = IsClickable(now.Pressed, false, out var isMain);
        if (isClickable || now.IsHeard)
        {
            // Who heard of the press must hear of its end, also when it is withheld by now. Then it is no click.
            var canClick = now.CanClick;
            now.CanClick &= isClickable;
            Send<IPointerUp>(now.Pressed, now, static (handler, pointer) => handler.OnPointerUp(pointer));
            now.CanClick = canClick;
        }

        if (now.CanClick && Nearest<IPointerClick>(now.Under) == now.Pressed)
        {
            if (isClickable)
            {
                Send<IPointerClick>(now.Pressed, now, static (handler, pointer) => handler.OnPointerClick(pointer));
                if (isMain)
                {
                    filter?.ClickHandled();
                }
            }
            else
            {
                filter?.ClickUnhandled();
            }
        }
        else if (now.IsDragging && isClickable)
        {
            // What was dragged may have lain under the pointer until now.
            now.Under = canvases.FindAt(now.Position);
            Send<IDrop>(Nearest<IDrop>(now.Under), now, static (handler, pointer) => handler.OnDrop(pointer));
        }

        if (now.IsDragging)
        {
            Send<IDrag>(now.Dragged, now, static (handler, pointer) => handler.OnDragEnd(pointer));
        }

        (now.CanClick, now.IsDragging) = (false, false);
        (now.Pressed, now.Dragged) = (null, null);
    }

    private bool IsClickable(SceneObject? target, bool pressed, out bool isMain)
    {
        if (Filter is { } filter && target?.GetAbove<Canvas>() is not { IsUnfiltered: true })
        {
            return filter.IsClickable(target, pressed, !pressed, out isMain);
        }

        isMain = false;
        return target is not null;
    }

    private PointerEvent Find(Pointer pointer, PointerButton button)
    {
        if (!_events.TryGetValue((pointer.Id, button), out var known))
        {
            _events.Add((pointer.Id, button), known = new PointerEvent(pointer.Id, button));
        }

        return known;
    }

    /// <summary>Tells the objects that the pointer left, and those that it came over.</summary>
    private Hover Follow(Pointer pointer)
    {
        var last = Find(pointer, PointerButton.Left);
        if (!_hovers.TryGetValue(pointer.Id, out var hover))
        {
            _hovers.Add(pointer.Id, hover = new Hover());
        }

        // Under a pointer that lies still, what the last picture showed is good enough.
        if (pointer.IsBusy || input.Wheel != Vector2.Zero)
        {
            canvases.Refresh();
        }

        if (hover.Position != pointer.Position || hover.Version != canvases.Version)
        {
            var under = canvases.FindAt(pointer.Position);
            if (FindPressed(under) is var target && target != hover.Target)
            {
                // A finger is there only while it presses: what it finds has been there since the last time.
                var seen = pointer.Id == PlayerInput.Mouse ? 0 : pointer.PressTime - last.PressTime;
                var hasCome = target?.Get<Rectangle>()?.Contains(last.Position) != true;
                (hover.Target, hover.HasCome, hover.Seen) = (target, hasCome, seen);
            }

            (hover.Position, hover.Version) = (pointer.Position, canvases.Version);
            Enter(last, hover, under);
        }

        return hover;
    }

    private static void Enter(PointerEvent now, Hover hover, SceneObject? under)
    {
        now.Under = under;
        if (hover.Under == under)
        {
            return;
        }

        hover.Under = under;
        for (var i = hover.Entered.Count - 1; i >= 0; i--)
        {
            var left = hover.Entered[i];
            if (!IsAtOrAbove(left, under))
            {
                hover.Entered.RemoveAt(i);
                Send<IPointerExit>(left, now, static (handler, pointer) => handler.OnPointerExit(pointer));
            }
        }

        for (var item = under; item is not null; item = item.Parent)
        {
            if (!hover.Entered.Contains(item))
            {
                hover.Entered.Add(item);
                Send<IPointerEnter>(item, now, static (handler, pointer) => handler.OnPointerEnter(pointer));
            }
        }
    }

    private static bool IsAtOrAbove(SceneObject above, SceneObject? item)
    {
        for (; item is not null; item = item.Parent)
        {
            if (item == above)
            {
                return true;
            }
        }

        return false;
    }

    /// <summary>A finger that was lifted is over nothing any more.</summary>
    private void LiftFingers()
    {
        foreach (var (id, hover) in _hovers)
        {
            if (id != PlayerInput.Mouse && !IsHeld(id))
            {
                Enter(_events[(id, PointerButton.Left)], hover, null);
                hover.Position = Hover.Nowhere;
            }
        }
    }

    private bool IsHeld(int id)
    {
        foreach (var pointer in input.Pointers)
        {
            if (pointer.Id == id)
            {
                return pointer.IsHeld();
            }
        }

        return false;
    }

    private sealed class Hover
    {
        public static readonly Vector2 Nowhere = new(float.NaN);

        public Vector2 Position { get; set; } = Nowhere;

        public int Version { get; set; } = -1;

        public SceneObject? Under { get; set; }

        /// <summary>What a press would go to.</summary>
        public SceneObject? Target { get; set; }

        /// <summary>The hand came to it, and not the other way round.</summary>
        public bool HasCome { get; set; }

        /// <summary>For how many seconds they have been together.</summary>
        public double Seen { get; set; }

        /// <summary>The object under the pointer and all above, which have been told so.</summary>
        public List<SceneObject> Entered { get; } = [];
    }
}
