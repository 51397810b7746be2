/*
 * Wraps one server record as a model; its id is copied at construction, so setting it later leaves
 * the record's own id alone.
 */
using Gatehouse.Framework.Foundation;

namespace Gatehouse.Framework.Data.Statistics;

public sealed class Statistic(StatisticsDynamicModel data) : IModel
{
    public string Id { get; set; } = data.Id;

    public StatisticsDynamicModel Data { get; } = data;
}
