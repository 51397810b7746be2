/*
 * Holds the changing state of one character. Level and experience have no setters, so the reactive
 * objects stay the same and their subscribers keep hearing of changes.
 */
using Newtonsoft.Json;
using R3;

namespace Gatehouse.Framework.Metagame.Characters;

/// <summary>What the player has made of one character.</summary>
public class CharacterDynamicModel
{
    public string id { get; set; } = "";

    public string templateId { get; set; } = "";

    public ReactiveProperty<int> level { get; } = new(0);

    public ReactiveProperty<int> xp { get; } = new(0);

    public int fragments { get; set; }

    public int current_health { get; set; }

    /// <summary>
    /// Replace swaps the whole list on reading; by default Json.NET would append to the existing
    /// one.
    /// </summary>
    [JsonProperty(ObjectCreationHandling = ObjectCreationHandling.Replace)]
    public List<string> equipped_items { get; set; } = [];

    [JsonProperty(ObjectCreationHandling = ObjectCreationHandling.Replace)]
    public List<string> inventories { get; set; } = [];
}
