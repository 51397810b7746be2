namespace Gatehouse.Prison.People.Prisoners;

/// <summary>What a prisoner wears.</summary>
public enum PrisonerVisual
{
    Normal,
    Dirt,
    Naked,

    /// <summary>The clothes in which he goes home.</summary>
    Redeemed,
}
