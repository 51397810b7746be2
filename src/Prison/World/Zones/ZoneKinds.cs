namespace Gatehouse.Prison.World.Zones;

/// <summary>A zone's part in the hierarchy, as the data names it.</summary>
public enum ZoneGroupType
{
    Unknown = 0,

    /// <summary>Sectors, blocks, rooms: whatever can hold other zones.</summary>
    Container = 1,

    /// <summary>Furniture and other single pieces.</summary>
    Element = 2,
}

/// <summary>What a zone is for. The names stand in the data.</summary>
public enum ZoneType
{
    Unkown = 0,
    Sector = 1,
    Module = 2,
    Cell = 3,

    /// <summary>All that has no kind of its own.</summary>
    Furniture = 4,

    Infirmary = 5,
    DinningRoom = 6,
    PrisonYard = 7,
    BuilderRoom = 8,
    Kitchen = 9,
    Laundry = 10,
    Quarter = 11,
    Generator = 12,
    PumpingStation = 13,
    Maintenance = 14,
    Reception = 15,
    Office = 16,
    Bathroom = 17,
    VisitingRoom = 18,
}

/// <summary>How dangerous the inmates of a sector are.</summary>
public enum Danger
{
    Low = 0,
    Mid = 1,
    High = 2,
}

/// <summary>What inmates need, and zones give.</summary>
public enum NecesityType
{
    Unknown = 0,
    Hunger = 1,
    Hygiene = 2,
    Security = 3,
    Fun = 4,
    Health = 5,
    Comfort = 6,
}
