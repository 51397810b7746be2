/*
 * Describes one kind of chest as data set at creation, including the gacha that it names.
 */
namespace Gatehouse.Framework.Metagame.Chests;

public record ChestStaticModel
{
    public string id { get; init; } = "";

    public string gacha { get; init; } = "";

    /// <summary>In seconds.</summary>
    public int time_to_open { get; init; }

    public string icon { get; init; } = "";

    public string name { get; init; } = "";
}
