using Gatehouse.Prison.Data;
using Gatehouse.Prison.Levels;
using Gatehouse.Prison.Money;
using Gatehouse.Prison.People;
using Gatehouse.Prison.People.Prisoners;
using Gatehouse.Prison.People.Workers;
using Gatehouse.Prison.World.Zones;

namespace Gatehouse.Benchmarks;

/// <summary>Looks after the inmates, and then always buys what pays back soonest, by the same rules as the menus.</summary>
internal sealed class PlainPlayer(PlayedPrison prison)
{
    /// <summary>Whoever falls below it on average gets what helps him before anything else is bought.</summary>
    private const int WorryingNeed = 50;

    private const float HoursInDay = 24;

    /// <summary>How many inmates one of each kind looks after.</summary>
    private static readonly (PeopleType Kind, int Inmates)[] Staff =
    [
        (PeopleType.Chef, 6),
        (PeopleType.Guard, 10),
        (PeopleType.Builder, 10),
        (PeopleType.Janitor, 10),
        (PeopleType.Doctor, 14),
    ];

    private readonly ZonesSystem _zones = prison.Get<ZonesSystem>();
    private readonly CurrencyService _currency = prison.Get<CurrencyService>();
    private readonly WorkersSystem _workers = prison.Get<WorkersSystem>();
    private readonly PrisonersSystem _prisoners = prison.Get<PrisonersSystem>();
    private readonly PeopleSystem _people = prison.Get<PeopleSystem>();
    private readonly PrisonLevelStaticModel _level = prison.Get<PrisonLevelsSystem>().LoadedPrisonLevel!.Model.StaticModel;

    private float InmatesInBus => (_level.MinPrisonerBus + _level.MaxPrisonerBus) / 2f;

    /// <summary>Something that can be bought now, and how to do it.</summary>
    private sealed record Step(double Price, Func<bool> Buy);

    /// <summary>Whether the player could buy anything at all.</summary>
    public bool CanAffordSomething => AllSteps().Any(step => _currency.CanAffordMoneyPrice(step.Price));

    /// <summary>There is still something to build or to improve.</summary>
    public bool HasWishes => _zones.ZonesInScene.Any(IsOnSale);

    /// <summary>Buys the thing that is next on the player's mind, as soon as he can pay for it.</summary>
    public bool TryBuy() =>
        (ChooseStaff() ?? ChooseHelp() ?? ChooseInvestment()) is { } step && _currency.CanAffordMoneyPrice(step.Price) && step.Buy();

    private Step? ChooseStaff()
    {
        foreach (var (kind, inmates) in Staff)
        {
            var wanted = (_prisoners.Prisoners.Count + inmates - 1) / inmates;
            if (CanHire(kind) && _workers.GetWorkersHiredCount(kind) < wanted)
            {
                return Hire(kind);
            }
        }

        return null;
    }

    /// <summary>The cheapest thing that is good for what the inmates lack most.</summary>
    private Step? ChooseHelp()
    {
        if (_prisoners.Prisoners.Count == 0)
        {
            return null;
        }

        var (need, value) = PrisonerNecesitiesSubController.Types
            .Select(type => (type, _prisoners.Prisoners.Average(prisoner => prisoner.Necesities.Find(type).Value)))
            .MinBy(static need => need.Item2);
        return value >= WorryingNeed ? null : _zones.ZonesInScene
            .Where(zone => IsOnSale(zone) && Helps(zone, need))
            .MinBy(static zone => zone.Build.Price) is { } help ? Build(help) : null;
    }

    /// <summary>When nothing pays back any more, the cheapest thing is next.</summary>
    private Step? ChooseInvestment() =>
        _zones.ZonesInScene.Where(IsOnSale).MinBy(zone => (GetPayback(zone), zone.Build.Price)) is { } best ? Build(best) : null;

    private double GetPayback(ZoneController zone) =>
        GetIncome(zone) is > 0 and var income ? GetWholePrice(zone) / income : double.PositiveInfinity;

    private IEnumerable<Step> AllSteps()
    {
        foreach (var zone in _zones.ZonesInScene)
        {
            if (IsOnSale(zone) && zone.Build is { HasEnoughEnergy: true, HasEnoughWater: true })
            {
                yield return Build(zone);
            }
        }

        foreach (var (kind, _) in Staff)
        {
            if (CanHire(kind))
            {
                yield return Hire(kind);
            }
        }
    }

    /// <summary>Power and water come first where they are lacking.</summary>
    private Step Build(ZoneController zone)
    {
        var first = !zone.Build.HasEnoughEnergy ? CheapestSource(static kind => kind.EnergyGeneration)
            : !zone.Build.HasEnoughWater ? CheapestSource(static kind => kind.WaterGeneration)
            : null;
        return first is not null && first != zone
            ? Build(first)
            : new Step(zone.Build.Price, zone.Build.TryBuyLevel);
    }

    private ZoneController? CheapestSource(Func<ZoneStaticModel, int[]> made) => _zones.ZonesInScene
        .Where(zone => IsOnSale(zone) && zone.GetNextChange(made(zone.Model.Template)) > 0)
        .MinBy(zone => zone.Build.Price / zone.GetNextChange(made(zone.Model.Template)));

    private Step Hire(PeopleType kind) => new(_workers.GetHirePrice(kind), () => _workers.TryHire(kind));

    private bool CanHire(PeopleType kind) =>
        _workers.Find(kind).HasWork && _workers.GetWorkersHiredCount(kind) < _workers.GetMaxWorkersCount(kind);

    private static bool IsOnSale(ZoneController zone) =>
        ZonesBuildIndicatorService.CanBeBuilt(zone)
        || (zone is { GroupType: ZoneGroupType.Element, IsParentBuilt: true, Build: { CanLevelUp: true, IsBuilding: false } });

    private static bool Helps(ZoneController zone, NecesityType need) =>
        zone.GetNextChange(zone.Model.Template.GetReward(need)) > 0
        || (need, zone.ZoneType) is (NecesityType.Hygiene, ZoneType.Bathroom or ZoneType.Maintenance or ZoneType.Laundry)
            or (NecesityType.Health, ZoneType.Infirmary)
        || (need, zone.ZoneType) is (NecesityType.Hunger, ZoneType.ServingCounter or ZoneType.Table);

    /// <summary>A block is bought for its cells.</summary>
    private static double GetWholePrice(ZoneController zone) => zone.Build.Price + GetCells(zone).Sum(static cell => cell.Build.Price);

    /// <summary>What the next level brings in an hour.</summary>
    private double GetIncome(ZoneController zone)
    {
        if (zone.Hierarchy.ParentZone is CellController cell)
        {
            return zone.GetNextChange(zone.Model.Template.MoneyReward) * cell.Prisoners.Count;
        }

        // More cells bring nothing when the buses can't fill them.
        CellController[] cells = [.. GetCells(zone).Append(zone).OfType<CellController>()];
        return cells.Length == 0 || _zones.TotalCapacity > InmatesInBus * _level.SentenceDays[(int)cells[0].DangerType]
            ? 0
            : cells.Sum(GetCellIncome);
    }

    private double GetCellIncome(CellController cell)
    {
        var inmate = _people.FindStaticModel(cell.DangerType.ToPeopleType())!;
        var stay = _level.SentenceDays[(int)cell.DangerType] * HoursInDay;
        return cell.Model.Template.Capacity
            * (cell.Model.Template.MoneyReward.At(1) + inmate.HourlyMoney + ((inmate.InitialMoney + inmate.FinalMoney) / stay));
    }

    private static IEnumerable<CellController> GetCells(ZoneController zone) =>
        zone.Hierarchy.Children.SelectMany(child => child is CellController cell ? [cell] : GetCells(child));
}
