using Gatehouse.Framework.Foundation.Messages;
using Gatehouse.Prison.Money;
using Gatehouse.Prison.People.Workers.Builders;
using Gatehouse.Prison.People.Workers.Chefs;
using Gatehouse.Prison.People.Workers.Doctors;
using Gatehouse.Prison.People.Workers.Guards;
using Gatehouse.Prison.People.Workers.Janitors;

namespace Gatehouse.Prison.People.Workers;

/// <summary>Somebody was hired, by the player or with the prison.</summary>
public readonly record struct WorkerHiredEvent(string TemplateId) : IMessageBusEvent;

/// <summary>The staff of the loaded prison.</summary>
public sealed class WorkersSystem(
    WorkerGuardSubSystem guards,
    WorkerBuilderSubSystem builders,
    WorkerChefsSubSystem chefs,
    WorkerDoctorSubSystem doctors,
    WorkerJanitorSubSystem janitors,
    CurrencyService currency,
    MessageBus messages)
{
    /// <summary>Somebody was hired or dismissed.</summary>
    public event Action? HiredCountChanged;

    public IReadOnlyList<WorkerSubSystem> Kinds { get; } = [guards, builders, chefs, doctors, janitors];

    public WorkerSubSystem Find(WorkerType type) => Kinds.First(kind => kind.WorkerType == type);

    /// <summary>In the order of <see cref="WorkerType"/>, as menus list them.</summary>
    public WorkerSubSystem[] FindKindsWithWork() => [.. Kinds.Where(static kind => kind.HasWork).OrderBy(static kind => kind.WorkerType)];

    /// <summary>Whoever works in a new prison from its first day on.</summary>
    public void CreateInitialWorkers()
    {
        foreach (var kind in Kinds)
        {
            Hire(kind.WorkerType, kind.StaticModel?.InitialAmount ?? 0);
        }
    }

    public void Hire(WorkerType type, int count)
    {
        for (var i = 0; i < count && Hire(type) is not null; i++)
        {
        }
    }

    public WorkerController? Hire(WorkerType type)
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
    public bool TryHire(WorkerType type)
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

    public void Fire(WorkerType type)
    {
        if (Find(type) is var kind && kind.FindBestWorkerToFire() is { } worker)
        {
            kind.Fire(worker);
            HiredCountChanged?.Invoke();
        }
    }

    public int GetWorkersHiredCount(WorkerType type) => Find(type).HiredWorkers.Count;

    public int GetAllWorkersHiredCount() => Kinds.Sum(static kind => kind.HiredWorkers.Count);

    public double GetHirePrice(WorkerType type) => Find(type).StaticModel?.InitialMoney ?? 0;

    public int GetMaxWorkersCount(WorkerType type) => Find(type).StaticModel?.MaxAmount ?? 0;

    /// <summary>How many people can work in the rooms that are built.</summary>
    public int GetTotalMaxWorkersCount() =>
        Kinds.Sum(static kind => kind.HasWork ? kind.StaticModel.MaxAmount : 0);

    public void Dispose()
    {
        foreach (var kind in Kinds)
        {
            kind.Dispose();
        }
    }
}
