/*
 * Binds the prison's statistics to a store that holds the last saved model in memory and to a
 * listener that ignores changes. Counts therefore outlast a load but not the program.
 */
using Autofac;
using Gatehouse.Engine.Wiring;
using Gatehouse.Framework.Data.Statistics;
using StatisticsSystem = Gatehouse.Framework.Data.Statistics.StatisticsSystem;

namespace Gatehouse.Prison.Data.Statistics;

public sealed class StatisticsInstaller : Module
{
    protected override void Load(ContainerBuilder builder)
    {
        builder.Single<StatisticsSystem>();
        builder.Single<StatisticsPersistentDataService>();
        builder.Single<StatisticsEventsListener>();
        // Registered without Single: by Autofac's default each request makes a new Statistic.
        builder.RegisterType<Statistic>();
    }
}

/// <summary>Keeps the prison's counts as long as the program runs.</summary>
public sealed class StatisticsPersistentDataService : IStatisticsPersistentDataService
{
    /// <summary>
    /// Null until the first save, so a load before that returns null.
    /// </summary>
    private StatisticsSaveModel? _saved;

    public StatisticsSaveModel? LoadStatisticsPersistenceData() => _saved;

    /// <summary>
    /// Replaces the model saved before; nothing is merged.
    /// </summary>
    public void SaveStatisticsPersistentData(StatisticsSaveModel saveModel) => _saved = saveModel;
}

/// <summary>Nobody in the prison waits for a count.</summary>
public sealed class StatisticsEventsListener : IStatisticsEventsListener
{
    public void OnStatisticIntValueChanged(string id, int value)
    {
    }

    public void OnStatisticDoubleValueChanged(string id, double value)
    {
    }
}
