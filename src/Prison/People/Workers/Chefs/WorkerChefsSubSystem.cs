/*
 * Ends serving time for the cooks in the scene: those who aren't processing get the event, while
 * busy ones are passed over and it isn't kept for them.
 */
using Gatehouse.Prison.Data;
using Gatehouse.Prison.World.Zones;

namespace Gatehouse.Prison.People.Workers.Chefs;

public sealed class WorkerChefsSubSystem(PeopleSystem people, ZonesSystem zones)
    : WorkerSubSystem(people, zones, PeopleType.Chef)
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
