using Gatehouse.Prison.Data;

namespace Gatehouse.Prison.People;

/// <summary>How people walk and look. The first walk is <see cref="PeopleWalkType.Normal"/>, and so on.</summary>
public sealed record PeopleViewSettings
{
    public PeopleWalkModel[] WalkModels { get; init; } = [];

    /// <summary>Menus list the staff in this order.</summary>
    public OrderedDictionary<PeopleType, PeopleKindSettings> Kinds { get; init; } = [];
}

/// <summary>One way to walk, in metres and degrees per second.</summary>
public sealed record PeopleWalkModel(PeopleWalkType Type, float Speed, float RotationSpeed);

/// <summary>One kind of people: its looks, its behaviour, and how many bodies wait for the first of them.</summary>
public sealed record PeopleKindSettings
{
    public string PrefabFolder { get; init; } = "";

    public int PrefabsCount { get; init; } = 1;

    /// <summary>The component that shows them.</summary>
    public string View { get; init; } = nameof(PeopleView);

    /// <summary>What can show over their heads: files below content/prefabs.</summary>
    public string[] Signs { get; init; } = [];

    /// <summary>The main machine of the file that drives them.</summary>
    public string Machine { get; init; } = "";

    public int InitialCount { get; init; }

    /// <summary>The room they work in. Whoever has one can be hired.</summary>
    public ZoneType? Home { get; init; }
}
