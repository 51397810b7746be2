/*
 * Joins a prisoner's model, his place in line, his necesities and the sign over his head to the
 * common behaviour of people. Each tick advances his queueing and repeats his calls for help,
 * while PrisonersSystem has him count and draw by the hour. What he is doing is read from the tag
 * of his deepest running machine, with Main standing in for a missing or unknown tag; decisions
 * made here reach that machine as events. Cell and level are looked up through PrisonersSystem at
 * each reading, so no copy has to be kept up to date.
 */
using Gatehouse.Prison.Levels;
using Gatehouse.Prison.World.Slots;
using Gatehouse.Prison.World.Zones;

namespace Gatehouse.Prison.People.Prisoners;

/// <summary>A prisoner.</summary>
public sealed class PrisonerController : PeopleController
{
    private readonly PrisonersSystem _prisoners;

    public PrisonerController(PeopleModel model, PeopleSystem people, PrisonersSystem prisoners)
        : base(model, people)
    {
        _prisoners = prisoners;
        PrisonerModel = new PrisonerModel
        {
            ViolenceFactor = prisoners.Chance.Between(model.Template.MinViolenceFactor, model.Template.MaxViolenceFactor),
        };
        Queue = new PrisonerQueueSubController(this);
        // CreateNecesities gets him while Necesities and Signs are still null, and reads just his
        // Id and Danger, which the base constructor has supplied.
        Necesities = prisoners.CreateNecesities(this);
    }

    public PrisonerModel PrisonerModel { get; }

    public PrisonerQueueSubController Queue { get; }

    public PrisonerNecesitiesSubController Necesities { get; }

    public PrisonerView? PrisonerView => View as PrisonerView;

    /// <summary>What shows over his head.</summary>
    public PrisonerNecesitiesView? Signs { get; private set; }

    /// <summary>The hole in the wall that he has chosen.</summary>
    public ScapeSlotView? ScapeSlotSelected { get; set; }

    /// <summary>Seconds since he last asked for a cell.</summary>
    public float IdleTime { get; set; }

    public Danger Danger => Model.Type.ToDanger();

    public CellController? Cell => _prisoners.FindCell(this);

    /// <summary>What he is at right now.</summary>
    public PrisonerFsmState State => Enum.TryParse<PrisonerFsmState>(Fsm?.Deepest.Tag, out var state) ? state : PrisonerFsmState.Main;

    public bool HasFinishedSentence => PrisonerModel.DaysInPrison >= Level.GetSentenceDaysDuration(Danger);

    public bool IsOnIsolation { get; private set; }

    public bool HasFinishedIsolation => PrisonerModel.HoursInIsolation >= Level.GetIsolationHoursDuration(Danger);

    /// <summary>
    /// Needs a loaded prison level; without one this throws, and with it the checks for a finished
    /// sentence or isolation.
    /// </summary>
    private PrisonLevelModel Level => _prisoners.Level;

    /// <summary>Uses a zone, which does to his necesities what it does to everybody's.</summary>
    public void Use(ZoneController zone, float? duration = null) =>
        Job.Use(zone, Necesities.CreateEffects(zone.Jobs.GetReward), duration);

    public void EnterIsolation() => SetIsolation(true);

    public void ExitIsolation() => SetIsolation(false);

    public void Exit() => SendEvent("EXIT_SUB_FSM_ENTER");

    /// <summary>Only calm prisoners with time on their hands are attacked, and by one other at a time.</summary>
    public override bool CanBeAttacked(int attackerId) =>
        State is PrisonerFsmState.Idle or PrisonerFsmState.GenericZone && !Necesities.IsAngry
        && !Interaction.HasTarget(InteractionType.Victim)
        && (!Interaction.HasTarget(InteractionType.Attacker) || Interaction.TargetId(InteractionType.Attacker) == attackerId);

    public void OnGameHourElapsed()
    {
        PrisonerModel.HoursInIsolation += IsOnIsolation ? 1 : 0;
        // The draw runs from the template's minimum up to 1: with limits of 0.2 and 0.4 the event
        // is sent when it lands between those two, a quarter of the range.
        if (_prisoners.Chance.Between(Model.Template.MinViolenceFactor, 1f) <= Model.Template.MaxViolenceFactor)
        {
            SendEvent("VIOLENCE_EVENT");
        }
    }

    protected override void OnViewBound(PeopleView view)
    {
        Signs = view.Object.GetBelow<PrisonerNecesitiesView>(includeInactive: true);
        Signs?.BindTo(Necesities);
    }

    protected override void TickInternal(float deltaTime)
    {
        Queue.Tick(deltaTime);
        // Repeated in each tick until both flags are cleared, so a call that nobody answers at
        // first is not lost.
        if (PrisonerModel.NeedGuard || PrisonerModel.NeedDoctor)
        {
            _prisoners.Call(this);
        }
    }

    /// <summary>
    /// Signs counts these calls, so each true needs one false after it, or the mood stays hidden.
    /// </summary>
    protected internal override void OnJobShown(bool isShown)
    {
        if (isShown)
        {
            Signs?.HideMood();
        }
        else
        {
            Signs?.ShowMood();
        }
    }

    protected override void DisposeInternal()
    {
        Queue.Dispose();
        Signs?.Unbind();
    }

    /// <summary>
    /// Entering and leaving both reset the hours, so HasFinishedIsolation has to be read before
    /// ExitIsolation.
    /// </summary>
    private void SetIsolation(bool isOn) =>
        (IsOnIsolation, Necesities.IsRegenerating, PrisonerModel.HoursInIsolation) = (isOn, isOn, 0);
}
