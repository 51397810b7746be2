/*
 * Builds the tweens with which menus and their parts fade, move, grow and change size. Methods
 * that return a Sequence leave it to the caller to append it to a longer one, as Menu does with
 * its fades; Flash and Rise return nothing and run on their own. Start values are set by a first
 * step inside the sequence, so they take hold when it plays, while sizes and the place of an
 * interrupted slide are read at the call. The variants for the two axes meet in private helpers
 * that take the axis as a number.
 */
using System.Numerics;
using Gatehouse.Engine;
using Gatehouse.Engine.Interface;
using Gatehouse.Engine.Tweens;

namespace Gatehouse.Framework.Presentation.Menus;

/// <summary>The ways in which parts of menus come, go and move. What appears is switched on first, what disappears off last.</summary>
public static class UIAnimations
{
    /// <summary>How many seconds menus take to come and go, unless they say otherwise.</summary>
    public const float Duration = 0.2f;

    /// <summary>
    /// Both axis numbers index a Vector2, where 0 is x and 1 is y; Place and Move rely on this.
    /// </summary>
    private const int X = 0;
    private const int Y = 1;
    private const float Bounciness = 1.7f;
    private const float FlashScale = 1.1f;

    /// <summary>Lets a figure that has changed light up for a moment.</summary>
    public static void Flash(Label label, Color color)
    {
        // From turns both tweens round: the label begins in the given colour and at a scale of
        // 1.1, and returns to what it had.
        label.ColorTo(color, Duration).From();
        label.Object.ScaleTo(FlashScale, Duration).From();
    }

    /// <summary>
    /// Leaves the alpha as it finds it, so the fade begins there; a group already at 1 is just
    /// switched on.
    /// </summary>
    public static Sequence FadeIn(AlphaGroup group, float duration = Duration) =>
        Start(group, () => group.Object.Active = true).Append(group.FadeTo(1, duration));

    /// <summary>
    /// The group ends at alpha 0 as well as inactive, so switching it on again is not enough to
    /// make it seen.
    /// </summary>
    public static Sequence FadeOut(AlphaGroup group, float duration = Duration) =>
        new Sequence().For(group).Append(group.FadeTo(0, duration)).Call(() => group.Object.Active = false);

    public static Sequence AppearVertical(AlphaGroup group, float startY, float finalY, float duration = Duration) =>
        Appear(group, Y, startY, finalY, duration);

    public static Sequence AppearHorizontal(AlphaGroup group, float startX, float finalX, float duration = Duration) =>
        Appear(group, X, startX, finalX, duration);

    public static Sequence DisappearVertical(AlphaGroup group, float startY, float finalY, float duration = Duration) =>
        Disappear(group, Y, startY, finalY, duration);

    public static Sequence DisappearHorizontal(AlphaGroup group, float startX, float finalX, float duration = Duration) =>
        Disappear(group, X, startX, finalX, duration);

    /// <summary>Lets a page rise to where it lies. It is there at once, so whoever hides it in the same frame has the last word.</summary>
    public static void Rise(AlphaGroup page, float distance)
    {
        page.Object.Active = true;
        page.FadeTo(0, Duration).From();
        // The present place is the end of the move: at (10, 50) with a distance of 20, the page
        // starts at (10, 30).
        page.Rectangle.MoveTo(page.Rectangle.AnchoredPosition - new Vector2(0, distance), Duration).From();
    }

    /// <summary>Grows the part from nothing. It goes beyond its size by the bounciness, and back.</summary>
    public static Sequence BouncyScaleIn(AlphaGroup group, float bounciness = Bounciness, float duration = Duration) =>
        Start(group, () =>
        {
            group.Object.Active = true;
            // Needed for a part that was left at full size. Alpha is not touched, so a part that
            // was faded out before would grow unseen.
            group.Object.Scale = Vector3.Zero;
        }).Append(group.Object.ScaleTo(1, duration).With(Ease.OutBack, bounciness));

    /// <summary>
    /// InBack swells the part a little before it shrinks. It ends at scale 0, which BouncyScaleIn
    /// undoes but FadeIn and Appear do not.
    /// </summary>
    public static Sequence BouncyScaleOut(AlphaGroup group, float bounciness = Bounciness, float duration = Duration) =>
        Start(group, () => group.Object.Scale = Vector3.One)
            .Append(group.Object.ScaleTo(0, duration).With(Ease.InBack, bounciness))
            .Call(() => group.Object.Active = false);

    /// <summary>
    /// The height is read at the call and goes into both ends: at a size of (120, 40), widths of 0
    /// and 200 give (0, 40) to (200, 40).
    /// </summary>
    public static Sequence ResizeHorizontal(AlphaGroup group, float startWidth, float finalWidth, float duration) =>
        Resize(group, Size(group) with { X = startWidth }, Size(group) with { X = finalWidth }, duration);

    public static Sequence ResizeVertical(AlphaGroup group, float startHeight, float finalHeight, float duration) =>
        Resize(group, Size(group) with { Y = startHeight }, Size(group) with { Y = finalHeight }, duration);

    /// <summary>Changes the room that the part asks for in its list.</summary>
    public static Sequence ResizeHorizontalLayout(AlphaGroup group, float startWidth, float finalWidth, float duration)
    {
        // A missing LayoutElement throws here, at the call, before there is a sequence to play.
        var element = ElementOf(group);
        return Resize(element, element.PreferredSize with { X = startWidth }, element.PreferredSize with { X = finalWidth }, duration);
    }

    /// <inheritdoc cref="ResizeHorizontalLayout"/>
    public static Sequence ResizeVerticalLayout(AlphaGroup group, float startHeight, float finalHeight, float duration)
    {
        var element = ElementOf(group);
        return Resize(element, element.PreferredSize with { Y = startHeight }, element.PreferredSize with { Y = finalHeight }, duration);
    }

    public static Sequence AppearResizingHorizontal(AlphaGroup group, float startWidth, float finalWidth, float duration) =>
        Start(group, () =>
        {
            group.Object.Active = true;
            // The start width is not set here: the joined resize brings its own first step for
            // that, which runs as the fade begins.
            group.Alpha = 0;
        }).Append(group.FadeTo(1, duration)).Join(ResizeHorizontal(group, startWidth, finalWidth, duration));

    public static Sequence DisappearResizingHorizontal(AlphaGroup group, float startWidth, float finalWidth, float duration) =>
        Start(group, () => group.Alpha = 1)
            .Append(group.FadeTo(0, duration)).Join(ResizeHorizontal(group, startWidth, finalWidth, duration))
            .Call(() => group.Object.Active = false);

    /// <summary>Slides a part along one axis. While an earlier slide runs, the new one starts where the part is now.</summary>
    public static Sequence SlideHorizontal(
        Rectangle target, float startX, float finalX, bool wasTransitioning, float duration, Ease movementEase) =>
        Slide(target, X, startX, finalX, wasTransitioning, duration, movementEase);

    /// <inheritdoc cref="SlideHorizontal(Rectangle, float, float, bool, float, Ease)"/>
    public static Sequence SlideVertical(
        Rectangle target, float startY, float finalY, bool wasTransitioning, float duration, Ease movementEase) =>
        Slide(target, Y, startY, finalY, wasTransitioning, duration, movementEase);

    /// <summary>Slides several parts, each so many seconds after the one before.</summary>
    public static Sequence SlideHorizontal(
        AlphaGroup[] groups, float startX, float finalX, bool wasTransitioning, float duration, Ease movementEase, float timeBetweenCanvas) =>
        Cascade(groups, timeBetweenCanvas, group => SlideHorizontal(group.Rectangle, startX, finalX, wasTransitioning, duration, movementEase));

    /// <inheritdoc cref="SlideHorizontal(AlphaGroup[], float, float, bool, float, Ease, float)"/>
    public static Sequence SlideVertical(
        AlphaGroup[] groups, float startY, float finalY, bool wasTransitioning, float duration, Ease movementEase, float timeBetweenCanvas) =>
        Cascade(groups, timeBetweenCanvas, group => SlideVertical(group.Rectangle, startY, finalY, wasTransitioning, duration, movementEase));

    private static Vector2 Size(AlphaGroup group) => group.Rectangle.SizeDelta;

    private static LayoutElement ElementOf(AlphaGroup group) =>
        group.Object.Get<LayoutElement>() ?? throw new InvalidOperationException($"{group.Object.Path} needs a LayoutElement");

    /// <summary>
    /// The action is only stored here and runs as the first step, so building a sequence does not
    /// yet disturb the target.
    /// </summary>
    private static Sequence Start(object target, Action action) => new Sequence().For(target).Call(action);

    private static Sequence Appear(AlphaGroup group, int axis, float start, float final, float duration) =>
        Start(group, () =>
        {
            group.Object.Active = true;
            group.Alpha = 0;
            Place(group.Rectangle, axis, start);
        }).Append(group.FadeTo(1, duration)).Join(Move(group.Rectangle, axis, final, duration));

    /// <summary>
    /// The part ends inactive, at alpha 0 and at its final place. Appear sets alpha and place anew,
    /// so it can follow without a reset.
    /// </summary>
    private static Sequence Disappear(AlphaGroup group, int axis, float start, float final, float duration) =>
        Start(group, () =>
        {
            group.Alpha = 1;
            Place(group.Rectangle, axis, start);
        }).Append(group.FadeTo(0, duration)).Join(Move(group.Rectangle, axis, final, duration)).Call(() => group.Object.Active = false);

    /// <summary>Leaves the other axis alone: a window that takes another shape meanwhile has another place for the part.</summary>
    private static ValueTween Move(Rectangle target, int axis, float final, float duration) =>
        Tween.To(target, moved => moved.AnchoredPosition[axis], (moved, now) => Place(moved, axis, now), final, duration);

    private static void Place(Rectangle target, int axis, float place)
    {
        // Vector2 is a struct, so this is a copy; the target moves only when it is written back.
        var position = target.AnchoredPosition;
        position[axis] = place;
        target.AnchoredPosition = position;
    }

    private static Sequence Resize(AlphaGroup group, Vector2 start, Vector2 final, float duration) =>
        Start(group, () => group.Rectangle.SizeDelta = start).Append(group.Rectangle.ResizeTo(final, duration));

    private static Sequence Resize(LayoutElement element, Vector2 start, Vector2 final, float duration) =>
        Start(element, () => element.PreferredSize = start).Append(element.ResizeTo(final, duration));

    private static Sequence Slide(Rectangle target, int axis, float start, float final, bool wasTransitioning, float duration, Ease ease)
    {
        // Read now, not when the sequence plays. A slide from -300 to 0 that finds the part at
        // -120 runs from -120 to 0, and still takes the full duration.
        start = wasTransitioning ? target.AnchoredPosition[axis] : start;
        return Start(target, () => Place(target, axis, start)).Append(Move(target, axis, final, duration).With(ease));
    }

    private static Sequence Cascade(AlphaGroup[] groups, float interval, Func<AlphaGroup, Sequence> slide)
    {
        var cascade = new Sequence();
        for (var i = 0; i < groups.Length; i++)
        {
            // With three groups, an interval of 0.1 and slides of 0.2 seconds, they start at 0,
            // 0.1 and 0.2, and the whole lasts 0.4. Each slide is built in this loop, so one that
            // continues from the present place reads it now, however late it starts. An empty
            // array gives an empty sequence.
            cascade.Insert(i * interval, slide(groups[i]));
        }

        return cascade;
    }
}
