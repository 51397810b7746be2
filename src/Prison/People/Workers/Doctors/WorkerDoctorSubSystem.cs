using System.Numerics;
using Gatehouse.Prison.Data;
using Gatehouse.Prison.World.Zones;

namespace Gatehouse.Prison.People.Workers.Doctors;

public sealed class WorkerDoctorSubSystem(PeopleSystem people, ZonesSystem zones)
    : WorkerSubSystem(people, zones, PeopleType.Doctor)
{
    /// <summary>The doctor who attends to somebody already, or else the nearest one who is free.</summary>
    public WorkerController? FindClosestDoctor(PeopleController person, float maxDistance)
    {
        var (closest, least) = ((WorkerController?)null, float.MaxValue);
        foreach (var doctor in WorkersInScene)
        {
            if (doctor.Interaction.TargetId(InteractionType.Generic) == person.Id)
            {
                return doctor;
            }

            var distance = Vector3.Distance(doctor.View!.Position, person.View!.Position);
            if (distance <= maxDistance && distance < least && !doctor.Interaction.HasTarget(InteractionType.Generic))
            {
                (closest, least) = (doctor, distance);
            }
        }

        return closest;
    }
}
