namespace Gatehouse.Prison.People.Prisoners;

/// <summary>What a prisoner's day consists of. His machines name their part of it.</summary>
public enum PrisonerFsmState
{
    Main,
    Stress,
    Cell,
    Entry,
    Exit,
    Idle,
    Attack,
    Defense,
    StressDespawn,
    Scape,
    Isolation,
    MedicalAttention,
    Eat,
    Shower,
    Sleep,
    GenericZone,
    Yard,
}
