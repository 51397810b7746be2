/*
 * Keeps a builder's WorkingZone and turns it into slots, movement and events for his state
 * machine. Assigning a zone enters him with the process service and sends an event; StartWorking
 * then walks him to a Build slot, and StartProcessing and FinishProcessing switch his IsProcessing
 * flag. The zone's speed is counted from WorkingZone and that flag, so both must be up to date
 * before RefreshSpeed runs.
 */
using Gatehouse.Engine.Logging;
using Gatehouse.Prison.World.Slots;
using Gatehouse.Prison.World.Zones;

namespace Gatehouse.Prison.People.Workers.Builders;

/// <summary>Takes a builder to a site and home again. A zone rises the faster, the more builders are at work there.</summary>
public sealed class BuilderWorkSubController(BuilderController builder, WorkerBuilderSubSystem builders, BuildingProcessService process)
{
    /// <summary>What he is to build; none while he rests.</summary>
    public ZoneController? WorkingZone { get; private set; }

    /// <summary>
    /// Expects a builder without a site: it only adds him to the zone's list and takes him off no
    /// other. Whoever moves him calls UnassignBuildingToWork first.
    /// </summary>
    public void AssignBuildingToWork(ZoneController zone)
    {
        WorkingZone = zone;
        process.AddBuilderToZone(builder, zone);
        builder.SendEvent("BUILDING_ASSIGNED");
    }

    public void UnassignBuildingToWork()
    {
        if (WorkingZone is { } zone)
        {
            (WorkingZone, builder.IsProcessing) = (null, false);
            process.RemoveBuilderFromZone(builder, zone);
            // Comes after WorkingZone and IsProcessing are cleared, or he would still be counted.
            // When one of three working builders leaves, the level becomes 2.
            RefreshSpeed(zone);
        }

        builder.Slots.FreeSlot();
        builder.SendEvent("BUILDING_UNASSIGNED");
    }

    public void TeleportToRest()
    {
        WorkingZone = null;
        TeleportTo(FindIdleSlot());
    }

    public void TeleportToWork()
    {
        if (WorkingZone is { } zone)
        {
            TeleportTo(FindBuildSlot(zone));
            SetProcessing(true);
        }
    }

    public void StartWorking()
    {
        if (WorkingZone is { } zone)
        {
            // Whoever is at work there already keeps his place.
            var place = builder.IsProcessing ? builder.Slots.Slot : null;
            // GoTo frees his slot before it calls this, so the place had to be read beforehand.
            GoTo(() => place ?? FindBuildSlot(zone));
        }
        else
        {
            // The site was done before his machine had its turn.
            builder.SendEvent("BUILDING_UNASSIGNED");
        }
    }

    public void StopWorking() => GoTo(FindIdleSlot);

    public void StartProcessing()
    {
        Log.Info($"#Worker# Worker {builder.Id} started processing client.");
        if (WorkingZone?.View is { } site)
        {
            // In one row and one direction, the player would see nothing but backs.
            builder.Navigation.LookTowards(site.Object.WorldPosition - builder.View!.Position);
        }

        // The flag and the speed are set before the event, so whatever it sets off finds him at
        // work.
        SetProcessing(true);
        builder.SendEvent("PROCESSING_STARTED");
    }

    public void FinishProcessing()
    {
        Log.Info($"#Worker# Worker {builder.Id} has finished processing client.");
        SetProcessing(false);
        builder.SendEvent("PROCESSING_FINISHED");
    }

    private void SetProcessing(bool isProcessing)
    {
        builder.IsProcessing = isProcessing;
        // The site may be gone by the time he finishes; then only his flag changes.
        if (WorkingZone is { } zone)
        {
            RefreshSpeed(zone);
        }
    }

    private void RefreshSpeed(ZoneController zone) =>
        zone.Build.SetSpeedLevel(builders.FindBuildersInZone(zone).Count(static other => other.IsProcessing));

    private void TeleportTo(SlotController? slot)
    {
        // With no slot, or one without a view, he stays where he is and keeps the slot he has.
        if (slot is { View: { } place })
        {
            builder.Slots.AssignSlot(slot);
            builder.Navigation.Teleport(place.Position);
        }
    }

    /// <summary>Gives up his slot first: he may take it again.</summary>
    private void GoTo(Func<SlotController?> find)
    {
        builder.Slots.FreeSlot();
        if (find() is { View: { } place } slot)
        {
            builder.Slots.AssignSlot(slot);
            builder.Navigation.MoveTo(place.Position);
        }
    }

    private SlotController? FindBuildSlot(ZoneController zone)
    {
        var places = zone.GetSlotsInChildren(static slot => slot is { Type: SlotType.Build, IsFree: true });
        if (places.Count == 0)
        {
            Log.Info($"#Build# {zone.Id} needs more Build slots");
            // Rather than leave him idle, he shares a taken slot: with two Build slots, a third
            // builder joins one of the first two.
            places = zone.GetSlotsInChildren(static slot => slot.Type == SlotType.Build);
        }

        return builders.Chance.Pick(places);
    }

    private SlotController? FindIdleSlot()
    {
        var room = builders.HomeZone?.Slots;
        if (room?.GetRandomSlot(static slot => slot is { Type: SlotType.Idle, IsFree: true }) is { } slot)
        {
            return slot;
        }

        Log.Info("#Build# BuilderRoom needs more Idle slots");
        // Takes an occupied Idle slot if need be; without a home zone the result is null.
        return room?.GetRandomSlot(static slot => slot.Type == SlotType.Idle);
    }
}
