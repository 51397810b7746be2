using Gatehouse.Prison.Data;
using Gatehouse.Prison.World.Zones;

namespace Gatehouse.Prison.People.Workers.Doctors;

public sealed class WorkerDoctorSubSystem(PeopleSystem people, ZonesSystem zones)
    : WorkerSubSystem(people, zones, PeopleType.Doctor)
{
    /// <summary>The doctor who attends to somebody already, or else the nearest one who is free.</summary>
    public WorkerController? FindClosestDoctor(PeopleController person, float maxDistance) => FindClosest(person, maxDistance);
}
