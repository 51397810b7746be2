using Gatehouse.Prison.World.Slots;
using Gatehouse.Prison.World.Zones;

namespace Gatehouse.Prison.People.Workers.Doctors;

public sealed class WorkerDoctorSubSystem(PeopleSystem people, ZonesSystem zones)
    : WorkerSubSystem(people, zones, WorkerType.Doctor, ZoneType.Infirmary, SlotType.Doctor);
