using Gatehouse.Framework.Foundation.Messages;
using Gatehouse.Prison.Data;
using Gatehouse.Prison.Money;
using Gatehouse.Prison.World.Zones;

namespace Gatehouse.Prison.People.Workers;

/// <summary>Somebody was hired, by the player or with the prison.</summary>
public readonly record struct WorkerHiredEvent(string TemplateId) : IMessageBusEvent;

/// <summary>The staff of the loaded prison.</summary>
public sealed class WorkersSystem(
    IEnumerable<WorkerSubSystem> special, PeopleSystem people, ZonesSystem zones, CurrencyService currency, MessageBus messages)
{
    /// <summary>Somebody was hired or dismissed.</summary>
    public event Action? HiredCountChanged;

    /// <summary>First those with rules of their own. Saves list them in the same order.</summary>
    public IReadOnlyList<WorkerSubSystem> Kinds { get; } =
    [
        .. special,
        .. people.Kinds.Where(static kind => kind.Value.Home is not null).Select(static kind => kind.Key)
            .Except(special.Select(static kind => kind.Type)).Select(type => new WorkerSubSystem(people, zones, type)),
    ];

    public WorkerSubSystem Find(PeopleType type) => Kinds.First(kind => kind.Type == type);

    /// <summary>In the order of the settings, as menus list them.</summary>
    public WorkerSubSystem[] FindKindsWithWork() => [.. Kinds.Where(static kind => kind.HasWork).OrderBy(kind => people.Kinds.IndexOf(kind.Type))];

    /// <summary>Whoever works in a new prison from its first day on.</summary>
    public void CreateInitialWorkers()
    {
        foreach (var kind in Kinds)
        {
            Hire(kind.Type, kind.StaticModel?.InitialAmount ?? 0);
        }
    }

    public void Hire(PeopleType type, int count)
    {
        for (var i = 0; i < count && Hire(type) is not null; i++)
        {
        }
    }

    public WorkerController? Hire(PeopleType type)
    {
        var worker = Find(type).Hire();
        if (worker is not null)
        {
            messages.Notify(new WorkerHiredEvent(worker.Model.Template.Id));
            HiredCountChanged?.Invoke();
        }

        return worker;
    }

    /// <summary>Hires somebody at the player's cost, as long as the prison has room for more of his kind.</summary>
    public bool TryHire(PeopleType type)
    {
        if (GetWorkersHiredCount(type) >= GetMaxWorkersCount(type) || !currency.TrySpendMoney(GetHirePrice(type)))
        {
            return false;
        }

        if (Hire(type) is null)
        {
            currency.AddMoney(GetHirePrice(type));
            return false;
        }

        return true;
    }

    public void Fire(PeopleType type)
    {
        if (Find(type) is var kind && kind.FindBestWorkerToFire() is { } worker)
        {
            kind.Fire(worker);
            HiredCountChanged?.Invoke();
        }
    }

    public int GetWorkersHiredCount(PeopleType type) => Find(type).HiredWorkers.Count;

    public int GetAllWorkersHiredCount() => Kinds.Sum(static kind => kind.HiredWorkers.Count);

    public double GetHirePrice(PeopleType type) => Find(type).StaticModel?.InitialMoney ?? 0;

    public int GetMaxWorkersCount(PeopleType type) => Find(type).MaxAmount;

    /// <summary>How many people can work in the rooms that are built.</summary>
    public int GetTotalMaxWorkersCount() => Kinds.Sum(static kind => kind.HasWork ? kind.MaxAmount : 0);

    public void Dispose()
    {
        foreach (var kind in Kinds)
        {
            kind.Dispose();
        }
    }
}
