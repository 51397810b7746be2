/*
 * Lists the kinds of staff and turns each into the PeopleType of the same name.
 */
namespace Gatehouse.Prison.People.Workers;

/// <summary>The kinds of staff. The names stand in saves.</summary>
public enum WorkerType
{
    Builder = 0,
    Guard = 1,
    Chef = 2,
    Janitor = 3,
    Doctor = 4,
}

public static class WorkerExtensions
{
    /// <summary>
    /// A number outside the enum, such as 9 from a cast, gives Unknown and not an exception.
    /// </summary>
    public static PeopleType ToPeopleType(this WorkerType type) => type switch
    {
        WorkerType.Builder => PeopleType.Builder,
        WorkerType.Guard => PeopleType.Guard,
        WorkerType.Chef => PeopleType.Chef,
        WorkerType.Janitor => PeopleType.Janitor,
        WorkerType.Doctor => PeopleType.Doctor,
        _ => PeopleType.Unknown,
    };
}
