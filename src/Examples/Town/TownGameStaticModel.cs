/*
 * Adds the example's seasons, season rewards and combats to the game data of the base class, each
 * defined once in the constructor and then only read, as SeasonRow does.
 */
using Gatehouse.Engine.Files;
using Gatehouse.Framework.Data.Json;
using Gatehouse.Framework.Data.Models;
using Gatehouse.Framework.Data.Seasons;
using Gatehouse.Framework.Metagame.Combats;

namespace Gatehouse.Examples.Town;

/// <summary>What designers set for the example game, beyond what every game has.</summary>
public sealed class TownGameStaticModel : GameStaticModel
{
    public TownGameStaticModel(JsonSystem json, Preferences preferences)
        : base(json, preferences)
    {
        // The name is a string of its own, so renaming the property doesn't change it.
        Seasons = Define<SeasonStaticModel>("Season");
        SeasonRewards = Define<SeasonRewardStaticModel>("SeasonReward");
        Combats = Define<CombatLogEntry>("Combat");
    }

    public Records<SeasonStaticModel> Seasons { get; }

    public Records<SeasonRewardStaticModel> SeasonRewards { get; }

    public Records<CombatLogEntry> Combats { get; }
}
