/*
 * Draws the signs above a prisoner: a mood slider, alerts for unmet necesities, and bars that fill
 * while a zone is used. BindTo connects it to one prisoner's necesities, whose events open and
 * close the bars, and Update moves the rest. Bars and shown jobs share the counter _shownInstead,
 * and mood and alerts appear only while it is 0. Changes left by finished uses wait in a queue
 * that Update empties one by one, even while the mood is hidden.
 */
using System.Numerics;
using Gatehouse.Engine;
using Gatehouse.Engine.Interface;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Tweens;
using Gatehouse.Engine.Wiring;
using Gatehouse.Prison.World.Effects;
using Gatehouse.Prison.World.Zones;

namespace Gatehouse.Prison.People.Prisoners;

/// <summary>Shows over a prisoner's head how he feels, what he lacks, and what does him good right now.</summary>
public sealed class PrisonerNecesitiesView : Component, IUpdated
{
    private const float AlertShowTime = 4f;
    private const float DelayBetweenAlerts = 1f;
    private const float MoodSpeed = 4f;
    private const float LeastMoodChange = 0.01f;

    /// <summary>Whoever is calmer needs no sign over his head.</summary>
    private const float LeastMood = 0.35f;
    private const float DelayBetweenDeltas = 0.75f;
    private const float DelayBetweenLooks = 0.25f;
    private const float MoveTime = 0.2f;
    private const float HiddenScale = 0.5f;

    /// <summary>
    /// Its children stand in the order of NecesityType, starting from the value 1, since BarOf
    /// finds them by number; each needs sliders named Target and Value.
    /// </summary>
    [Field]
    private readonly SceneObject _necesityViews = null!;

    [Field]
    private readonly SceneObject _necesityAlertViews = null!;

    [Field]
    private readonly Slider _globalStatusSlider = null!;

    [Inject]
    private readonly IClock _clock = null!;

    private readonly Queue<(NecesityType Type, int Change)> _deltas = new();
    private PrisonerNecesitiesSubController? _necesities;
    private int _shownInstead;
    private int _alert = -1;
    private int _lastAlert;
    private double _nextAlert;
    private double _nextDelta;

    [Inject(Optional = true)]
    private FxService? Effects { get; set; }

    private PeopleView? Body => field ??= Object.GetAbove<PeopleView>();

    public void BindTo(PrisonerNecesitiesSubController necesities)
    {
        Unbind();
        _necesities = necesities;
        necesities.ModificationStarted += OnModificationStarted;
        necesities.ModificationFinished += OnModificationFinished;
        foreach (var necesity in necesities.Necesities)
        {
            necesity.Changed += RefreshBar;
        }

        // Set directly, so that the mood does not glide over from the one shown before.
        _globalStatusSlider.Value = necesities.AngryProgress;
        RefreshMood();
    }

    /// <summary>Leaves nothing over the head of the body's next owner.</summary>
    public void Unbind()
    {
        _necesities = null;
        _shownInstead = 0;
        _deltas.Clear();
        HideAllAlerts();
        foreach (var bar in _necesityViews.Children)
        {
            Tween.KillAll(bar);
            bar.Active = false;
        }
    }

    /// <summary>Those who lack much show it again after a while, but not in their sleep. Whoever has broken down shows it to the end.</summary>
    public void HideAllAlerts()
    {
        _nextAlert = _clock.Time + DelayBetweenAlerts;
        ShowAlert(-1);
    }

    /// <summary>Makes room over his head for something else.</summary>
    public void HideMood()
    {
        if (_shownInstead++ == 0)
        {
            RefreshMood();
            HideAllAlerts();
        }
    }

    public void ShowMood()
    {
        // At any count but 0 the mood stays off, so these calls must match those of HideMood one
        // for one.
        _shownInstead--;
        RefreshMood();
    }

    public void Update(float seconds)
    {
        var now = _clock.Time;
        // Four looks a second are enough at rest; a moving slider or a finished use sets NextTurn
        // to 0 for an earlier one.
        NextTurn = now + DelayBetweenLooks;
        if (Body is { } body)
        {
            Object.WorldPosition = body.OverHead;
        }

        // The time is tested first, so a change stays queued until 0.75 seconds have passed since
        // the last one shown.
        if (_nextDelta <= now && _deltas.TryDequeue(out var delta))
        {
            _nextDelta = now + DelayBetweenDeltas;
            Effects?.ShowNecesityDelta(delta.Type, Object.WorldPosition, delta.Change);
        }

        if (_necesities is not { } necesities || _shownInstead > 0)
        {
            return;
        }

        MoveMood(necesities.AngryProgress, seconds);
        // A pause halts the turns but does not hide an alert already on show; HideAllAlerts does
        // that.
        if ((necesities.NecesitiesPaused && !necesities.IsAngry) || _nextAlert > now)
        {
            return;
        }

        // Unmet necesities take turns.
        if (_alert >= 0)
        {
            _nextAlert = now + DelayBetweenAlerts;
            _lastAlert = _alert;
            ShowAlert(-1);
            return;
        }

        // Set before the search: an alert that is found stays for 4 seconds, and a search without
        // result is repeated after the same time.
        _nextAlert = now + AlertShowTime;
        for (var i = 1; i <= necesities.Necesities.Count; i++)
        {
            // Begins behind the last one shown and ends with it: with 5 necesities and _lastAlert
            // at 3 the order is 4, 0, 1, 2, 3, so a sole unmet one comes up again.
            var next = (_lastAlert + i) % necesities.Necesities.Count;
            if (necesities.Necesities[next].IsBelowThreshold)
            {
                ShowAlert(next);
                return;
            }
        }
    }

    /// <summary>Whatever a use of a zone has done to him can be seen as it ends.</summary>
    private void MoveMood(float mood, float seconds)
    {
        var shown = _globalStatusSlider.Value;
        if (MathF.Abs(mood - shown) < LeastMoodChange)
        {
            _globalStatusSlider.Value = mood;
        }
        else
        {
            // From 0.2 towards 0.6 in 0.05 seconds the share is 0.2, which gives 0.28. The cap at
            // 1 keeps a long frame from overshooting, and the snap above ends an approach that
            // would otherwise only creep closer.
            _globalStatusSlider.Value = float.Lerp(shown, mood, Math.Min(1f, seconds * MoodSpeed));
            NextTurn = 0;
        }

        RefreshMood();
    }

    private void RefreshMood() => _globalStatusSlider.Object.Active = _shownInstead == 0 && _globalStatusSlider.Value >= LeastMood;

    /// <summary>
    /// An index of -1 matches no child and so turns all of them off.
    /// </summary>
    private void ShowAlert(int index)
    {
        _alert = index;
        for (var i = 0; i < _necesityAlertViews.Children.Count; i++)
        {
            _necesityAlertViews.Children[i].Active = i == index;
        }
    }

    /// <summary>
    /// StartModification sets TargetValue before it raises the event; without a target the cast
    /// below would throw.
    /// </summary>
    private void OnModificationStarted(NecesityController necesity)
    {
        var bar = BarOf(necesity.Type);
        Tween.CompleteAll(bar);
        HideMood();
        RefreshBar(necesity);

        // Behind the value one sees where it is on its way to.
        SliderOf(necesity.Type, "Target").Value = (float)necesity.TargetValue! / necesity.MaxValue;
        (bar.Active, bar.Scale) = (true, new Vector3(HiddenScale));
        bar.ScaleTo(1f, MoveTime).With(Ease.OutBack);
    }

    private void OnModificationFinished(NecesityController necesity, int change)
    {
        if (change != 0)
        {
            _deltas.Enqueue((necesity.Type, change));
        }

        NextTurn = 0;
        var bar = BarOf(necesity.Type);
        Tween.CompleteAll(bar);
        bar.ScaleTo(HiddenScale, MoveTime).With(Ease.InBack).Then(() =>
        {
            bar.Active = false;
            ShowMood();
        });
    }

    private void RefreshBar(NecesityController necesity)
    {
        // A target is set only for the length of a use, so changes that time brings leave the bars
        // alone.
        if (necesity.TargetValue is not null)
        {
            SliderOf(necesity.Type, "Value").Value = (float)necesity.Value / necesity.MaxValue;
        }
    }

    private SceneObject BarOf(NecesityType type) => _necesityViews.Children[(int)type - 1];

    private Slider SliderOf(NecesityType type, string name) => BarOf(type).Find(name)!.Get<Slider>()!;
}
