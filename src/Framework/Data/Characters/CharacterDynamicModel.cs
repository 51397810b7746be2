/*
 * Holds the changing state of one character, which CharacterStaticModel.LevelOf combines with the
 * static tables to find the level.
 */
using Newtonsoft.Json;
using R3;

namespace Gatehouse.Framework.Data.Characters;

/// <summary>What the player has made of one character.</summary>
public class CharacterDynamicModel
{
    public string Id { get; set; } = "";

    public string TemplateId { get; set; } = "";

    /// <summary>
    /// Has no setter: changes go through Value, so subscribers keep watching the same object.
    /// </summary>
    public ReactiveProperty<int> Level { get; } = new(0);

    public ReactiveProperty<int> Xp { get; } = new(0);

    public int Fragments { get; set; }

    [JsonProperty("current_health")]
    public int CurrentHealth { get; set; }

    /// <summary>
    /// Without Replace, Json.NET would append to the existing list, and a second reply with the
    /// same item would show it twice.
    /// </summary>
    [JsonProperty("equipped_items", ObjectCreationHandling = ObjectCreationHandling.Replace)]
    public List<string> EquippedItems { get; set; } = [];

    [JsonProperty(ObjectCreationHandling = ObjectCreationHandling.Replace)]
    public List<string> Inventories { get; set; } = [];
}
