using System.Collections.Frozen;
using Gatehouse.Framework.Foundation;

namespace Gatehouse.Framework.Backend.Client;

/// <summary>The codes by which the modules say that all is well.</summary>
internal static class Successes
{
    public static readonly FrozenSet<int> Codes = FrozenSet.Create(
        ErrorCodes.None,
        ErrorCodes.BuildingsNone,
        ErrorCodes.ItemsNone,
        ErrorCodes.SkillsNone,
        ErrorCodes.InventoryNone,
        ErrorCodes.CharacterNone,
        ErrorCodes.CombatLogNone,
        ErrorCodes.ClanNone,
        ErrorCodes.MorvainRoomNone,
        ErrorCodes.MorvainImprovementNone,
        ErrorCodes.MorvainBattleNone,
        ErrorCodes.MorvainSquadNone,
        ErrorCodes.MorvainPVENone,
        ErrorCodes.FendrixCardsNone);
}
