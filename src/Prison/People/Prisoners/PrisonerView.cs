/*
 * Dresses a prisoner by switching on one of several bodies in the scene and switching off the
 * rest. ChangeVisual does so after a delay and reports the end to his machine with VisualsChanged,
 * while a refresh switches at once and sends nothing.
 */
using Gatehouse.Engine.Tweens;

namespace Gatehouse.Prison.People.Prisoners;

/// <summary>The body of a prisoner, in several clothes.</summary>
public sealed class PrisonerView : PeopleView
{
    public const string VisualsChanged = "VISUALS_CHANGED";

    private const float SecondsBeforeChange = 0.75f;
    private const float SecondsAfterChange = 0.5f;

    /// <summary>
    /// Indexed by PrisonerVisual, so the order must follow that enum, and the endings must match
    /// the names of the bodies in the scene.
    /// </summary>
    private static readonly string[] Endings = ["", "_dirt", "_nude", "_redeemd"];

    private PrisonerVisual _current;

    /// <summary>Everyday clothes show it.</summary>
    public bool IsDirty { get; set; }

    public void ChangeVisual(PrisonerVisual visual)
    {
        if (visual == PrisonerVisual.Normal && IsDirty)
        {
            visual = PrisonerVisual.Dirt;
        }

        if (visual == _current)
        {
            // Sent although nothing changes, since a machine that waits for the event would
            // otherwise stand still.
            Fsm.SendEvent(VisualsChanged);
            return;
        }

        Tween.KillAll(this);
        Animator.SetTrigger("changeVisual");
        new Sequence()
            .Interval(SecondsBeforeChange).Call(() => Wear(visual))
            .Interval(SecondsAfterChange).Call(() => Fsm.SendEvent(VisualsChanged))
            .For(this);
    }

    protected override void RefreshVisualsInternal() => Wear(PrisonerVisual.Normal);

    protected override void DisposeInternal()
    {
        Tween.KillAll(this);
        IsDirty = false;
    }

    // All clothes are bodies of their own, below one root.
    private void Wear(PrisonerVisual visual)
    {
        _current = visual;
        // A visual named x, worn Naked, gives ch_x_nude.
        var name = $"ch_{VisualInScene?.Name}{Endings[(int)visual]}";
        foreach (var body in VisualInScene?.Children[0].Children ?? [])
        {
            body.Active = body.Name == name;
        }
    }
}
