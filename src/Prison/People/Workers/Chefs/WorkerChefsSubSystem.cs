using Gatehouse.Prison.World.Slots;
using Gatehouse.Prison.World.Zones;

namespace Gatehouse.Prison.People.Workers.Chefs;

public sealed class WorkerChefsSubSystem(PeopleSystem people, ZonesSystem zones)
    : WorkerSubSystem(people, zones, WorkerType.Chef, ZoneType.Kitchen, SlotType.Chef);
