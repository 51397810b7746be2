using Gatehouse.Engine.Drawing.Animation;
using Gatehouse.Engine.Scenes;
using Gatehouse.Prison.Data;
using Gatehouse.Prison.Levels;
using Gatehouse.Prison.World.Slots;

namespace Gatehouse.Prison.Economy;

/// <summary>Knows the managers whom the player has hired: once, for good and for all prisons. They stand in the loaded one.</summary>
public sealed class ManagerSystem(
    PrisonGameStaticModel gameData, ProfitsService profits, PrisonLevelsSystem levels, Templates templates, SceneService scenes)
{
    /// <summary>The type of those who raise the income.</summary>
    public const string ProfitsType = "Profits";

    /// <summary>The type of those who let prisons earn for longer while nobody plays.</summary>
    public const string TimeType = "Time";

    private const string FigurePrefix = "Prison/Characters/Special/manager_";

    private readonly HashSet<string> _hired = [];

    public IEnumerable<ManagerStaticModel> HiredManagers => gameData.Managers.Values.Where(manager => IsHired(manager.Id));

    public bool IsHired(string id) => _hired.Contains(id);

    public bool CanBeHired(string id) => gameData.Managers.ContainsKey(id) && !IsHired(id);

    public void Hire(string id)
    {
        if (gameData.Managers.TryGetValue(id, out var manager))
        {
            _hired.Add(id);
            profits.EnableMultiplier(manager.ProfitsMultiplier);
            Reposition();
        }
    }

    /// <summary>Puts everybody who isn't there yet to his place in the loaded prison.</summary>
    public void Reposition()
    {
        foreach (var manager in HiredManagers)
        {
            if (levels.LoadedPrisonLevel?.View?.ManagerSlots.GetValueOrDefault(manager.Id) is { Object.Children.Count: 0 } slot)
            {
                Place(manager.Id, slot);
            }
        }
    }

    /// <summary>What a manager adds to the income, in percent.</summary>
    public int GetPercentProfitsMultiplier(ManagerStaticModel manager) =>
        gameData.ProfitsMultipliers.GetValueOrDefault(manager.ProfitsMultiplier) is { } multiplier ? (int)((multiplier.Multiplier - 1) * 100) : 0;

    /// <summary>The same for all who are hired.</summary>
    public int GetTotalEarningsMultiplier() => HiredManagers.Sum(GetPercentProfitsMultiplier);

    /// <summary>How many hours longer the prison goes on while nobody plays.</summary>
    public int GetTotalOfflineExtraTime() => HiredManagers.Sum(manager => manager.OfflineExtraTime);

    public int NumManagersHired(string type) => HiredManagers.Count(manager => manager.Type == type);

    public bool AllManagersHired(string type) => gameData.Managers.Values.All(manager => manager.Type != type || IsHired(manager.Id));

    private void Place(string id, SlotView slot)
    {
        if (templates.Find(FigurePrefix + id) is { } figure)
        {
            var animator = scenes.Instantiate(figure, slot.Object).Get<Animator>();
            if (slot.AnimationName is { } animation)
            {
                animator?.Play(animation);
            }
        }
    }
}
