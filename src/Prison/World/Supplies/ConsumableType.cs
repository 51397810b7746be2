namespace Gatehouse.Prison.World.Supplies;

/// <summary>The kinds of supplies. The names stand in the data, the numbers in saves.</summary>
public enum ConsumableType
{
    Unknown = 0,
    FoodLow = 1,
    FoodMid = 2,
    FoodHigh = 3,
    Cloth = 4,
}
