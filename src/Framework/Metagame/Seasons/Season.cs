using Gatehouse.Framework.Data.Seasons;
using Gatehouse.Framework.Foundation.Formatting;
using Gatehouse.Framework.Foundation.Mvc;

namespace Gatehouse.Framework.Metagame.Seasons;

/// <summary>A season with its rewards, in the order in which they were added.</summary>
public sealed class Season(SeasonStaticModel template) : IModel
{
    public SeasonStaticModel Template => template;

    public string Id => template.Id;

    public ESeasonMode Mode { get; } = template.Mode.ToEnum(ESeasonMode.Synchronous);

    public ESeasonPeriod Period { get; } = template.Start.ToEnum(ESeasonPeriod.DAILY);

    public List<SeasonRewardStaticModel> Rewards { get; } = [];
}
