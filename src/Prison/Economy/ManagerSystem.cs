using Gatehouse.Prison.Data;

namespace Gatehouse.Prison.Economy;

/// <summary>Knows the managers whom the player has hired: once, for good and for all prisons.</summary>
public sealed class ManagerSystem(PrisonGameStaticModel gameData, ProfitsService profits)
{
    private readonly HashSet<string> _hired = [];

    public IEnumerable<ManagerStaticModel> HiredManagers => gameData.Managers.Values.Where(manager => _hired.Contains(manager.Id));

    public void Hire(string id)
    {
        if (gameData.Managers.TryGetValue(id, out var manager) && _hired.Add(id))
        {
            profits.EnableMultiplier(manager.ProfitsMultiplier);
        }
    }

    /// <summary>How many hours longer the prison goes on while nobody plays.</summary>
    public int GetTotalOfflineExtraTime() => HiredManagers.Sum(manager => manager.OfflineExtraTime);
}
