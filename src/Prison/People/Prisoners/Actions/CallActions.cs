/*
 * Lets a prisoner's state machine raise and withdraw his calls for a guard or a doctor. The call
 * is kept in his PrisonerModel, so it outlasts the action that raised it and needs the matching
 * Free action to end it. Only the doctor's call switches the sign over his head here.
 */
using Gatehouse.Engine.Machines;
using Gatehouse.Engine.Scenes;

namespace Gatehouse.Prison.People.Prisoners.Actions;

/// <summary>Calls for a guard until <see cref="FreeNeedGuard"/>.</summary>
public sealed class SearchForGuard : PrisonerAction
{
    /// <summary>What the guard gets to hear.</summary>
    [Field]
    public string EventToSend { get; init; } = "";

    [Field]
    public bool HasDistanceCheck { get; init; } = true;

    protected override void Act(PrisonerController person, StateMachine machine) =>
        person.PrisonerModel.ActivateNeedGuard(EventToSend, HasDistanceCheck);
}

public sealed class FreeNeedGuard : PrisonerAction
{
    protected override void Act(PrisonerController person, StateMachine machine)
    {
        // Tells the guard linked to him, if there is one; without a link nothing is sent, and the
        // call is cleared all the same.
        person.Interaction.SendEvent(InteractionType.Guard, "CANCEL_NEED_GUARD");
        person.PrisonerModel.FreeNeedGuard();
    }
}

/// <summary>Calls for a doctor until <see cref="FreeNeedDoctor"/>.</summary>
public sealed class SearchForDoctor : PrisonerAction
{
    [Field]
    public string EventToSend { get; init; } = "";

    protected override void Act(PrisonerController person, StateMachine machine)
    {
        person.PrisonerModel.ActivateNeedDoctor(EventToSend);
        person.View!.ShowStatus(true);
    }
}

public sealed class FreeNeedDoctor : PrisonerAction
{
    protected override void Act(PrisonerController person, StateMachine machine)
    {
        person.PrisonerModel.FreeNeedDoctor();
        person.View!.ShowStatus(false);
    }
}
