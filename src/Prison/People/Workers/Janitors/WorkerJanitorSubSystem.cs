/*
 * Gives WorkerSubSystem the janitors' type, zone and slot type; all behaviour comes from that base
 * class.
 */
using Gatehouse.Prison.Data;
using Gatehouse.Prison.World.Slots;
using Gatehouse.Prison.World.Zones;

namespace Gatehouse.Prison.People.Workers.Janitors;

public sealed class WorkerJanitorSubSystem(PeopleSystem people, ZonesSystem zones)
    : WorkerSubSystem(people, zones, WorkerType.Janitor, ZoneType.Maintenance, SlotType.Janitor);
