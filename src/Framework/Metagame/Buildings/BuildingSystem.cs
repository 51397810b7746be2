using Gatehouse.Engine.Waiting;
using Gatehouse.Framework.Analytics;
using Gatehouse.Framework.Backend.Accounts;
using Gatehouse.Framework.Backend.Client;
using Gatehouse.Framework.Data.Buildings;
using Gatehouse.Framework.Data.Models;
using Gatehouse.Framework.Foundation;
using Gatehouse.Framework.Foundation.Messages;
using Gatehouse.Framework.Metagame.Buildings.Rules;

namespace Gatehouse.Framework.Metagame.Buildings;

/// <summary>
/// The player's buildings. The rules decide what he may do, and it is done at once; the game server hears of it afterwards
/// and does the same with its own records. Nobody waits for it, but if it can't, the game starts anew from those.
/// </summary>
public sealed class BuildingSystem(
    BuildingsController rules,
    GameStaticModel gameData,
    GameDynamicModel player,
    UserController user,
    ServerTimeController serverTime,
    WebCallJsonEngine server,
    IAnalyticsProvider analytics,
    MessageBusController messageBus,
    RandomIdGenerator ids)
{
    /// <summary>What happens to the resources that a record names. Reports call it by the same word.</summary>
    private enum Deal
    {
        Build,
        Boost,
        Cancel,
        Collect,
    }

    public IReadOnlyCollection<BuildingDynamicModel> Buildings => player.Buildings.Values;

    /// <summary>The main building has an id of its own.</summary>
    public string GetNewBuildingId(string templateId) =>
        templateId == rules.Registry.MainBuildingId ? templateId : ids.GenerateNewId();

    public BuildingOperationRecord Create(string id, string templateId, bool spendResources = true) => Do(
        () => rules.Create(id, templateId, spendResources),
        id == rules.Registry.MainBuildingId ? new CallCreateMainBuilding() : new CallCreate { TemplateId = templateId, Id = id },
        Deal.Build,
        "BUILDING_CREATE_FAILED",
        $"create building of type {templateId}",
        spendResources);

    public BuildingOperationRecord CreateInstantly(string id, string templateId, bool spendResources = true) => Do(
        () => rules.CreateInstantly(id, templateId, spendResources),
        new CallCreateInstantly { TemplateId = templateId, Id = id },
        Deal.Build,
        "BUILDING_CREATE_INSTANTLY_FAILED",
        $"create building of type {templateId} using premium",
        spendResources);

    /// <param name="id">The building.</param>
    /// <param name="level">Its present level; the next one is built.</param>
    /// <param name="spendResources">Otherwise it is a gift.</param>
    public BuildingOperationRecord Build(string id, int level, bool spendResources = true) => Do(
        () => rules.Build(id, level + 1, spendResources),
        new CallLevelUp { Id = id },
        Deal.Build,
        "BUILDING_BUILD_FAILED",
        $"upgrade building {Describe(id)} to level {level}",
        spendResources);

    /// <inheritdoc cref="Build"/>
    public BuildingOperationRecord BuildInstantly(string id, int level, bool spendResources = true) => Do(
        () => rules.BuildInstantly(id, level + 1, spendResources),
        new CallLevelUpInstantly { Id = id },
        Deal.Build,
        "BUILDING_BUILD_INSTANTLY_FAILED",
        $"upgrade building {Describe(id)} to level {level} using premium",
        spendResources);

    /// <summary>Gives back as much as there is room for.</summary>
    public BuildingOperationRecord CancelBuild(string id) => Do(
        () => rules.CancelWithinCapacity(id),
        new CallCancelLevelUp { Id = id },
        Deal.Cancel,
        "BUILDING_CANCEL_FAILED",
        $"cancel construction of building {Describe(id)}");

    public BuildingOperationRecord FinishBuild(string id, bool spendResources = true) => Do(
        () => rules.FinishBuild(id),
        new CallFinishLevelUp { Id = id },
        Deal.Build,
        "BUILDING_FINISH_FAILED",
        $"finish construction of building {Describe(id)}",
        spendResources);

    public BuildingOperationRecord FinishBuildInstantly(string id, bool spendResources = true) => Do(
        () => rules.FinishBuildInstantly(id, spendResources),
        new CallFinishLevelUpInstantly { Id = id },
        Deal.Build,
        "BUILDING_FINISH_INSTANTLY_FAILED",
        $"finish building {Describe(id)} using premium",
        spendResources);

    public BuildingOperationRecord BoostProduction(string id) => Do(
        () => rules.Production.BoostProduction(id),
        new CallBoost { Id = id },
        Deal.Boost,
        "BUILDING_BOOST_FAILED",
        $"boost production of building {Describe(id)}");

    /// <summary>Empties the building. What was in it is the player's as soon as the server answers.</summary>
    public BuildingOperationRecord CollectResources(string id) => Do(
        () =>
        {
            rules.Production.Produce(id);
            return rules.Production.CollectResources(id);
        },
        new CallCollect { Id = id },
        Deal.Collect,
        "BUILDING_COLLECT_FAILED",
        $"collect resources from building {Describe(id)}");

    /// <summary>Lets the server produce first, by itself.</summary>
    public BuildingOperationRecord ProduceAndCollectResources(string id)
    {
        UpdateTime();
        var produce = new CallProduce { Id = id, Time = rules.Registry.Time };
        Send(produce, "BUILDING_PRODUCE_FAILED", $"produce resources from building {Describe(id)}").Forget();
        return CollectResources(id);
    }

    /// <summary>Brings the rules' clock and stock up to date.</summary>
    public void Update()
    {
        UpdateTime();
        foreach (var resource in gameData.Resources.Keys)
        {
            rules.Registry.Resources.Set(resource, user.GetResourceAmount(resource));
        }
    }

    public void UpdateTime() => rules.Registry.Time = serverTime.GetServerTimestamp();

    /// <summary>By the clock as it was set last.</summary>
    public bool CheckBuildCompletion(string id) => rules.CheckBuildCompletion(id);

    /// <param name="id">The building.</param>
    /// <param name="level">The level under construction.</param>
    public int CalculateBuildRemainingTime(string id, int level)
    {
        UpdateTime();
        return rules.CalculateBuildRemainingTime(id, level);
    }

    public int CalculateRemainingBoostTime(string id)
    {
        UpdateTime();
        return rules.Production.CalculateRemainingBoostTime(id);
    }

    /// <summary>Ends a boost whose time is over.</summary>
    /// <returns>Whether one still runs.</returns>
    public bool UpdateBoostState(string id)
    {
        UpdateTime();
        return rules.Production.UpdateBoostState(id);
    }

    public int GetMaxCapacity(string resourceName) => rules.GetMaxCapacity(resourceName);

    /// <returns><see cref="ResourcesWarehouse.NoPrice"/> for a resource that nobody has defined.</returns>
    public int GetPremiumForResource(string resourceName, int amount) =>
        rules.Registry.Resources.CalculateConversionToPremium(resourceName, amount);

    private string Describe(string id) => $"{id}({player.Buildings.GetValueOrDefault(id)?.TemplateId})";

    private BuildingOperationRecord Do(
        Func<BuildingOperationRecord> operate, CallBuildingsBase call, Deal deal, string failure, string action, bool spendResources = true)
    {
        Update();
        var record = operate();
        if (record.Success)
        {
            call.Time = record.Time;
            var template = gameData.Buildings[record.BuildingTemplateId!];
            Settle(record, template, deal, spendResources);
            Tell(call, record, template, deal, failure, action).Forget();
        }

        return record;
    }

    /// <summary>Lets the player pay or have at once what the record says.</summary>
    private void Settle(BuildingOperationRecord record, BuildingStaticModel template, Deal deal, bool spendResources)
    {
        var sign = deal switch
        {
            Deal.Cancel => 1,
            Deal.Collect => 0,
            _ => spendResources ? -1 : 0,
        };
        foreach (var (resource, amount) in record.Resources)
        {
            user.AddResourceAmount(resource, sign * amount);
        }

        // The next building must not find the same worker idle before the server has answered.
        var worker = template.WorkerRequired;
        user.AddResourceAmount(worker, rules.Registry.Resources.Get(worker) - user.GetResourceAmount(worker));
        if (player.MainPlayer is { } character)
        {
            character.Xp.Value += record.Xp;
        }
    }

    private async Task Tell(
        CallBuildingsBase call, BuildingOperationRecord record, BuildingStaticModel template, Deal deal, string failure, string action)
    {
        var id = record.BuildingDataId!;
        var expected = StateOf(id);
        if (!await Send(call, failure, action))
        {
            messageBus.Notify(new SyncErrorEvent(call.ErrorCode));
            return;
        }

        if (expected is null)
        {
            // The answer to its creation may have brought it back meanwhile.
            player.Buildings.Remove(id);
        }

        if (StateOf(id) == expected)
        {
            var type = deal is Deal.Cancel or Deal.Collect ? ResourceEvent.EType.Addition : ResourceEvent.EType.Substraction;
            var item = deal switch
            {
                Deal.Build => template.Name,
                Deal.Boost => $"BOOST-{template.Name}",
                _ => template.Id,
            };
            foreach (var (resource, amount) in record.Resources.Where(resource => resource.Amount != 0))
            {
                analytics.SendEvent(new ResourceEvent(type, $"{deal}", item, amount, resource));
            }
        }
    }

    private async Task<bool> Send(CallBuildingsBase call, string failure, string action)
    {
        await server.Send(call, server);
        if (!call.IsOk)
        {
            analytics.SendEvent(new ErrorEvent(failure, ErrorEvent.ESeverity.Error, $"Failed to {action} with error code {call.ErrorCode}"));
        }

        return call.IsOk;
    }

    private (int Level, bool IsBuilding, bool IsBoosted)? StateOf(string id) =>
        player.Buildings.TryGetValue(id, out var building) ? (building.Level, building.IsBuilding, building.IsBoosted) : null;
}
