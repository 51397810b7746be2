/*
 * Names the timetable's activities as constants, so that callers ask the schedule with the same
 * text, as FoodService does for cooking.
 */
namespace Gatehouse.Prison.World.Time;

/// <summary>The entries of the timetable that something in the prison follows.</summary>
public static class Activities
{
    public const string Sleep = "sleep";
    public const string Cell = "cell";
    public const string Shower = "shower";
    public const string Exit = "exit";
    public const string Entrance = "entrance";
    public const string Eat = "eat";
    /// <summary>
    /// The text is "cooking", unlike the constant's name.
    /// </summary>
    public const string Cook = "cooking";
    public const string DeliverFood = "delivering_food";
    public const string Laundry = "laundry";
    public const string DeliverClothes = "delivering_clothes";
}
