using Gatehouse.Prison.World.Slots;
using Gatehouse.Prison.World.Zones;

namespace Gatehouse.Prison.People.Workers.Guards;

public sealed class WorkerGuardSubSystem(PeopleSystem people, ZonesSystem zones)
    : WorkerSubSystem(people, zones, WorkerType.Guard, ZoneType.Quarter, SlotType.Guard);
