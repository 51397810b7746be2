namespace Gatehouse.Prison.World.Slots;

/// <summary>Who has his place at a slot. The names stand in level files.</summary>
public enum SlotType
{
    Unknown = 0,
    Build = 1,
    Use = 2,
    Prisoner = 3,
    Guard = 4,
    Governor = 5,
    Office = 6,
    Isolation = 7,
    Chef = 8,
    Janitor = 9,
    Doctor = 10,
    Work = 11,
    Idle = 12,
    Garbage = 13,
    Builder = 14,
    bookkeeper = 15,
    finance_expert = 16,
    mayor_assistant = 17,
    prison_officer = 18,
    assistant_manager = 19,
    director = 20,
    no_ads = 21,
}
