namespace Gatehouse.Prison.People;

/// <summary>How a person walks: how fast, and with which movement.</summary>
public enum PeopleWalkType
{
    Normal = 0,
    Run = 1,
    Handcuff = 2,
    Foodtray = 3,
    Crazy = 4,
    WheelChair = 5,
}
