/*
 * Wraps one server record as a model, with an id copied from the record when it is constructed.
 */
using Gatehouse.Framework.Foundation.Models;

namespace Gatehouse.Framework.Data.ServerStatistics;

public sealed class Statistic(StatisticsDynamicModel data) : IModel
{
    public string Id { get; set; } = data.Id;

    public StatisticsDynamicModel Data { get; } = data;
}
