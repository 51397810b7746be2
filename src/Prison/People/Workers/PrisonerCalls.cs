/*
 * Answers each Calling event of the prisoners with a guard, a doctor or both. An earlier responder
 * is preferred, else the closest one is looked for; SendEvent then links the two through
 * Interaction and alerts him. Initialize subscribes, so it should run only once, or each call
 * would be answered twice.
 */
using Gatehouse.Engine.Wiring;
using Gatehouse.Prison.People.Prisoners;
using Gatehouse.Prison.People.Workers.Doctors;
using Gatehouse.Prison.People.Workers.Guards;

namespace Gatehouse.Prison.People.Workers;

/// <summary>Sends guards and doctors to prisoners who call, as long as they call.</summary>
public sealed class PrisonerCalls(PrisonersSystem prisoners, WorkerGuardSubSystem guards, WorkerDoctorSubSystem doctors) : IInitializable
{
    private const float Anywhere = 100000f;
    private const float DoctorsReach = 100f;

    public void Initialize() => prisoners.Calling += prisoner =>
    {
        if (prisoner.PrisonerModel.NeedGuard)
        {
            SendEvent(prisoner, InteractionType.Guard, FindResponder(prisoner, InteractionType.Guard) ?? FindGuard(prisoner));
        }

        if (prisoner.PrisonerModel.NeedDoctor)
        {
            SendEvent(prisoner, InteractionType.Doctor, FindResponder(prisoner, InteractionType.Doctor) ?? doctors.FindClosestDoctor(prisoner, DoctorsReach));
        }
    };

    /// <summary>
    /// Without a distance limit, Anywhere is the base range. With one, it is the guards'
    /// DetectionRange, or 0 if there is no model; FindClosestGuard adds the bonus of their
    /// quarters.
    /// </summary>
    private WorkerController? FindGuard(PrisonerController prisoner) =>
        guards.FindClosestGuard(prisoner, prisoner.PrisonerModel.GuardHasDistanceLimit ? guards.StaticModel?.DetectionRange ?? 0f : Anywhere);

    /// <summary>Whoever answered before. If he is gone, somebody else comes.</summary>
    private static PeopleController? FindResponder(PrisonerController prisoner, InteractionType type)
    {
        if (prisoner.Interaction.Target(type) is { View: not null } responder)
        {
            return responder;
        }

        // Clears the old link, so that SendEvent finds no target and enters the new responder.
        prisoner.Interaction.FreeTarget(type);
        return null;
    }

    private static void SendEvent(PrisonerController prisoner, InteractionType type, PeopleController? responder)
    {
        if (responder is null)
        {
            return;
        }

        if (!prisoner.Interaction.HasTarget(type))
        {
            prisoner.Interaction.AssignTarget(type, responder.Id);
        }

        // A responder who already attends to somebody keeps that target, but still gets the event.
        if (!responder.Interaction.HasTarget(InteractionType.Generic))
        {
            responder.Interaction.AssignTarget(InteractionType.Generic, prisoner.Id);
        }

        responder.SendEvent(prisoner.PrisonerModel.ReasonNeedGuard);
    }
}
