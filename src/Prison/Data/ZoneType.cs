using Newtonsoft.Json;
using Newtonsoft.Json.Converters;

namespace Gatehouse.Prison.Data;

/// <summary>A zone's part in the hierarchy, as the data names it.</summary>
[JsonConverter(typeof(StringEnumConverter))]
public enum ZoneGroupType
{
    Unknown = 0,

    /// <summary>Sectors, blocks, rooms: whatever can hold other zones.</summary>
    Container = 1,

    /// <summary>Furniture and other single pieces.</summary>
    Element = 2,
}

/// <summary>What a zone is for. The names stand in the data.</summary>
[JsonConverter(typeof(StringEnumConverter))]
public enum ZoneType
{
    Unkown = 0,
    Sector = 1,
    Module = 2,
    Cell = 3,

    /// <summary>Furniture that is for nothing special.</summary>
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
    Bed = 19,
    Toilet = 20,
    Bookshelf = 21,
    Lamp = 22,
    Shower = 23,
    ServingCounter = 24,
    Table = 25,
    Hoop = 26,
    Weights = 27,
    Camera = 28,
    Stove = 29,
    Fridge = 30,
    Washer = 31,
    Dryer = 32,
    Cart = 33,
    InfirmaryBed = 34,
    Locker = 35,
    Radio = 36,
    Gym = 37,
}
