using System.Numerics;
using Gatehouse.Engine.Interface;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Tweens;
using Gatehouse.Framework.Presentation.Menus;
using Gatehouse.Prison.Menus;

namespace Gatehouse.Prison.Tutorials.Pointers;

/// <summary>A hand that points at a part of the interface, and stays on it wherever that moves. It hides while another menu lies above.</summary>
public sealed class TutorialPointer : Component, IUpdated
{
    private const float SecondsBetweenTargets = 0.5f;
    private const float TapTime = 0.3f;

    private static readonly Vector2 Tap = new(-20, 0);

    /// <summary>Points to the left while it is not turned.</summary>
    [Field]
    private readonly Rectangle _pointer = null!;

    /// <summary>The picture, which taps in the direction in which it points.</summary>
    [Field]
    private readonly Image _icon = null!;

    private Rectangle? _target;
    private Vector2 _offset;
    private Sequence? _next;

    private Rectangle Canvas => field ??= Rectangle.Of(Object);

    /// <summary>Points at the middle of a part, or so far from there. A hand that is shown elsewhere goes away first.</summary>
    public void ShowScreenPointer(Rectangle element, Vector2 offset)
    {
        var isShown = Object.Active;
        HideScreenPointer();
        _next = new Sequence().For(this).Interval(isShown ? SecondsBetweenTargets : 0).Call(() =>
        {
            (_target, _offset) = (element, offset);
            element.Object.GetAbove<ScrollView>()?.ScrollToCenter(element);
            Object.Active = true;

            // Or it would be seen for a moment where it pointed before.
            Update(0);
        });
    }

    public void HideScreenPointer()
    {
        _next?.Kill();
        Object.Active = false;
    }

    public void Update(float seconds)
    {
        var isSeen = _target is { Object.ActiveInHierarchy: true } && _target.Object.GetAbove<PrisonMenu>() is not { HasFocus: false };
        _pointer.Object.Active = isSeen;
        if (isSeen)
        {
            PointAt(Canvas.FromScreen(_target!.MiddleOnScreen) + _offset);
        }
    }

    protected override void OnActivate()
    {
        Tween.KillAll(_icon.Rectangle);
        _icon.Rectangle.AnchoredPosition = Vector2.Zero;
        _icon.Rectangle.MoveTo(Tap, TapTime).ThereAndBack();
    }

    /// <summary>Points outwards from the middle of the screen, so that the hand never leaves it.</summary>
    private void PointAt(Vector2 position)
    {
        var way = new Vector2(position.X > 0 ? 1 : -1, position.Y > 0 ? 1 : -1);
        _pointer.AnchoredPosition = position - (way * _pointer.Size / 2);
        _pointer.Object.Rotation = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, MathF.Atan2(way.Y, way.X) - MathF.PI);
    }
}
