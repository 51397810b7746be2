using Gatehouse.Framework.Backend.Client;
using Gatehouse.Framework.Data;

namespace Gatehouse.Framework.Metagame.Combats;

/// <summary>The player's fights. No reply brings any: a game registers its own.</summary>
public sealed class CombatLogSystem(DataWarehouse<CombatLogEntry> entries, WebCallJsonEngine server)
{
    /// <summary>Lets the server bring its list up to date.</summary>
    /// <returns>Whether it has.</returns>
    public async Task<bool> RefreshData() => (await server.Send(new CallRefreshCombatLog(), server)).IsOk;

    /// <summary>What passes all three filters. Whoever goes through it again sees what was added since.</summary>
    /// <param name="contextFilter">The kind of fight; empty for all.</param>
    /// <param name="victoryFilter">How it ended.</param>
    /// <param name="typeFilter">Who began it.</param>
    public IEnumerable<CombatLogEntry> FindEntries(
        string contextFilter = "", EVictoryFilter victoryFilter = EVictoryFilter.None, ETypeFilter typeFilter = ETypeFilter.None) => entries.Where(entry =>
        (contextFilter.Length == 0 || entry.Context == contextFilter)
        && (victoryFilter == EVictoryFilter.None || entry.IsVictory == (victoryFilter == EVictoryFilter.Victory))
        && (typeFilter == ETypeFilter.None || entry.IsDefense == (typeFilter == ETypeFilter.Defense)));
}

public enum EVictoryFilter
{
    None,
    Victory,
    Defeat,
}

public enum ETypeFilter
{
    None,
    Attack,
    Defense,
}
