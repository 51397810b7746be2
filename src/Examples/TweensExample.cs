/*
 * Makes a card for each ease, on which dots draw the curve, a marker runs along it and a ball
 * moves by it. OnStart copies the card, DrawCurve lays the dots, and Play starts a sequence that
 * repeats without end. Dots, marker and ball share one ease and overshoot, which keeps them in
 * agreement.
 */
using System.Numerics;
using Gatehouse.Engine.Interface;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Tweens;
using Gatehouse.Engine.Wiring;

namespace Gatehouse.Examples;

/// <summary>Draws the curve of every ease, and lets a ball run by it.</summary>
public sealed class TweensExample : Component
{
    /// <summary>
    /// Counts the steps between dots; with both ends included, the loop places 57.
    /// </summary>
    private const int Dots = 56;
    private const float Seconds = 1.4f;
    private const float Pause = 0.5f;

    /// <summary>
    /// As a pivot, this puts the centre of a dot or marker on the curve, not its corner.
    /// </summary>
    private static readonly Vector2 Middle = new(0.5f);

    [Field]
    private readonly SceneObject _card = null!;

    [Field]
    private readonly SceneObject _cards = null!;

    [Inject]
    private readonly SceneService _scenes = null!;

    protected override void OnStart()
    {
        foreach (var ease in Enum.GetValues<Ease>())
        {
            var card = Copy(_card, _cards);
            card.Find("Name")!.Get<Label>()!.Text = ease.ToString();
            var overshoot = ease == Ease.Flash ? 2f : Easing.Overshoot;
            var curve = card.Find("Curve")!;
            DrawCurve(curve, time => ease.At(time, overshoot));
            Play(curve.Find("Marker")!.Get<Rectangle>()!, card.Find("Track/Ball")!.Get<Rectangle>()!, ease, overshoot);
        }
    }

    private static void Play(Rectangle marker, Rectangle ball, Ease ease, float overshoot)
    {
        // The ball's own width is taken off, so that it stops within the track: 200 less 20 leaves
        // a way of 180.
        var way = ball.Object.Parent!.Get<Rectangle>()!.Size.X - ball.Size.X;
        // The joined tweens run beside the ball's. X goes evenly, as time does, and Y goes by the
        // ease, so together they trace the curve. Each changes one coordinate and keeps the other
        // as it finds it.
        new Sequence()
            .Append(ball.MoveTo(new Vector2(way, 0), Seconds).With(ease, overshoot))
            .Join(Tween.To(marker, m => m.AnchorMin.X, (m, x) => m.AnchorMin = m.AnchorMax = m.AnchorMin with { X = x }, 1f, Seconds).With(Ease.Linear))
            .Join(Tween.To(marker, m => m.AnchorMin.Y, (m, y) => m.AnchorMin = m.AnchorMax = m.AnchorMin with { Y = y }, 1f, Seconds).With(ease, overshoot))
            .Interval(Pause)
            .Repeat();
    }

    private void DrawCurve(SceneObject curve, Func<float, float> wayAt)
    {
        var dot = curve.Find("Dot")!;
        for (var i = 0; i <= Dots; i++)
        {
            // Anchors are fractions of the curve's area: dot 14 of 56 stands at 0.25 of the width.
            // An ease that overshoots puts dots outside 0 to 1 in height.
            var time = (float)i / Dots;
            var place = new Vector2(time, wayAt(time));
            var point = Copy(dot, curve).Get<Rectangle>()!;
            (point.Pivot, point.AnchorMin, point.AnchorMax) = (Middle, place, place);
        }

        // The marker belongs in front of the dots.
        var marker = curve.Find("Marker")!;
        marker.Get<Rectangle>()!.Pivot = Middle;
        marker.SiblingIndex = curve.Children.Count;
    }

    private SceneObject Copy(SceneObject template, SceneObject parent)
    {
        var copy = _scenes.Instantiate(template, parent);
        copy.Active = true;
        return copy;
    }
}
