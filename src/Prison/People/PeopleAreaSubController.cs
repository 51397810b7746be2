namespace Gatehouse.Prison.People;

/// <summary>The zone that a person is on his way to, or works in.</summary>
public sealed class PeopleAreaSubController
{
    public string? TargetZoneId { get; private set; }

    public void AssignTargetZone(string zoneId) => TargetZoneId = zoneId;

    public void UnassignTargetZone() => TargetZoneId = null;
}
