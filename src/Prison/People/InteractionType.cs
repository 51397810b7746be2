namespace Gatehouse.Prison.People;

/// <summary>What another person is to the one who is linked to him.</summary>
public enum InteractionType
{
    /// <summary>The prisoner whom a member of the staff serves.</summary>
    Generic = 0,

    Attacker = 1,
    Victim = 2,

    /// <summary>The guard who answers a prisoner's call.</summary>
    Guard = 3,

    Doctor = 4,
}
