using Gatehouse.Prison.Data;
using Gatehouse.Prison.World.Zones;

namespace Gatehouse.Prison.People;

/// <summary>Prisoners of each danger are a kind of people of their own.</summary>
public static class DangerExtensions
{
    public static PeopleType ToPeopleType(this Danger danger) => danger switch
    {
        Danger.High => PeopleType.PrisonerHigh,
        Danger.Mid => PeopleType.PrisonerMid,
        _ => PeopleType.PrisonerLow,
    };

    public static Danger ToDanger(this PeopleType type) => type switch
    {
        PeopleType.PrisonerHigh => Danger.High,
        PeopleType.PrisonerMid => Danger.Mid,
        _ => Danger.Low,
    };
}
