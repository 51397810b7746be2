using Gatehouse.Prison.Data;
using Gatehouse.Prison.World.Slots;
using Gatehouse.Prison.World.Zones;

namespace Gatehouse.Prison.People.Workers.Chefs;

public sealed class WorkerChefsSubSystem(PeopleSystem people, ZonesSystem zones)
    : WorkerSubSystem(people, zones, WorkerType.Chef, ZoneType.Kitchen, SlotType.Chef)
{
    /// <summary>Whoever is serving somebody finishes that first.</summary>
    public void OnServeTimeEnds()
    {
        foreach (var cook in WorkersInScene)
        {
            if (!cook.IsProcessing)
            {
                cook.SendEvent("EAT_TIME_FINISHED");
            }
        }
    }
}
