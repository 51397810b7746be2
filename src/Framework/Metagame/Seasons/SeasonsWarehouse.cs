using Gatehouse.Framework.Data;
using Gatehouse.Framework.Data.Seasons;

namespace Gatehouse.Framework.Metagame.Seasons;

/// <summary>Gives each season its rewards: those whose ids contain the season's prefix.</summary>
public sealed class SeasonsWarehouse(DataWarehouse<SeasonRewardStaticModel> rewards) : DataWarehouse<Season>
{
    public override bool ResolveReferences(Season model)
    {
        model.Rewards.AddRange(rewards.Where(reward =>
            reward.Id.Contains(model.Template.PrizesPrefix, StringComparison.Ordinal) && !model.Rewards.Exists(known => known.Id == reward.Id)));
        return true;
    }
}
