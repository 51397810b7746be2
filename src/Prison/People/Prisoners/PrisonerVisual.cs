namespace Gatehouse.Prison.People.Prisoners;

/// <summary>What an inmate wears.</summary>
public enum PrisonerVisual
{
    Normal,
    Dirt,
    Naked,

    /// <summary>The clothes in which he goes home.</summary>
    Redeemed,
}
