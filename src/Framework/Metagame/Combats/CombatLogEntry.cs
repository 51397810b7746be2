using Gatehouse.Engine.Logging;
using Gatehouse.Framework.Foundation.Mvc;
using Newtonsoft.Json;

namespace Gatehouse.Framework.Metagame.Combats;

/// <summary>One fight against another player.</summary>
public sealed record CombatLogEntry : IModel
{
    public string Id { get; init; } = "";

    public int Time { get; init; }

    public string OpponentId { get; init; } = "";

    public string OpponentNick { get; init; } = "";

    public int OpponentElo { get; init; }

    public int OpponentLevel { get; init; }

    public string OpponentClanId { get; init; } = "";

    public string OpponentClanName { get; init; } = "";

    /// <summary>What the opponent's clan looks like: a value for each element.</summary>
    public Dictionary<string, string> OpponentClanVisuals { get; init; } = [];

    /// <summary>The kind of fight, in the game's own words.</summary>
    public string Context { get; init; } = "";

    public bool IsVictory { get; init; }

    [JsonIgnore]
    public bool IsDefeat => !IsVictory;

    public int EloDelta { get; init; }

    /// <summary>What the player has won or lost, by resource.</summary>
    public Dictionary<string, int> ResourceDeltas { get; init; } = [];

    public Dictionary<string, int> ItemDeltas { get; init; } = [];

    /// <summary>The opponent began it.</summary>
    public bool IsDefense { get; init; }

    [JsonIgnore]
    public bool IsAttack => !IsDefense;

    public bool IsRevenge { get; init; }

    public bool IsRevengeAvailable { get; init; }

    public string GetOpponentClanVisual(string elementId)
    {
        if (OpponentClanVisuals.TryGetValue(elementId, out var value))
        {
            return value;
        }

        Log.Warning($"No visual element {elementId} found in combat log entry {Id} for the opponents clan.");
        return "";
    }

    public int GetResourceDelta(string resourceId) => ResourceDeltas.GetValueOrDefault(resourceId);

    public int GetItemDelta(string itemId) => ItemDeltas.GetValueOrDefault(itemId);
}
