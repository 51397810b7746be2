/*
 * Decides whether an operation on a building may go ahead; it reads the registry and changes
 * nothing in it. The public checks answer one question each with a bool. The internal ones chain
 * several tests and hand back either the models that the caller needs next or a refusal record.
 * BuildingsController runs them before it touches anything, and asks about resources separately
 * because payment can be waived.
 */
using System.Diagnostics.CodeAnalysis;
using Gatehouse.Framework.Data.Buildings;
using Gatehouse.Framework.Foundation;

namespace Gatehouse.Framework.Metagame.Buildings.Rules;

/// <summary>What must hold before anything is built. Of several reasons to refuse, the first in order is told.</summary>
public sealed class BuildingConditions(BuildingsRegistry registry)
{
    /// <summary>
    /// Looked up anew on each use, so a main building that was added, improved or removed counts at
    /// once.
    /// </summary>
    private BuildingDynamicModel? Main => registry.GetData(registry.MainBuildingId);

    /// <summary>
    /// Buildings under construction and removed ones count too. With limits of [1, 2] and a main
    /// building at level 5, the last entry holds, so a third one is refused.
    /// </summary>
    public bool CanBeBuiltByQuantity(BuildingStaticModel template) =>
        Main is { } main && registry.QuantityOf(template.Id) < template.MaxPerMainBuildingLevel.AtLevel(main.Level);

    /// <summary>
    /// Without a requirement level 0 is still demanded, so a main building in its first
    /// construction, at level -1, allows nothing yet.
    /// </summary>
    public bool CanBeBuiltByLevel(BuildingStaticModel template, int level) =>
        Main is { } main && main.Level >= (template.MainBuildingRequirement?.AtLevel(level) ?? 0);

    /// <summary>Two costs in one resource are paid together.</summary>
    public bool CanBeBuiltByResources(BuildingStaticModel template, int level) =>
        template.CostsOf(level) is var costs && costs[0].Resource == costs[1].Resource
            ? registry.Resources.HasEnough(costs[0].Resource, costs[0].Amount + costs[1].Amount)
            : Array.TrueForAll(costs, cost => registry.Resources.HasEnough(cost.Resource, cost.Amount));

    internal bool CanCreate(
        string id,
        string templateId,
        [NotNullWhen(true)] out BuildingStaticModel? template,
        [NotNullWhen(false)] out BuildingOperationRecord? refusal)
    {
        template = registry.GetTemplate(templateId);
        // The order carries the later tests: the template is known to exist before it is read, and
        // MaxLevel() of at least 0 proves that BuildDuration has an entry 0. An empty id has no
        // letter and is refused first.
        refusal = !id.Any(char.IsAsciiLetter) ? registry.Refuse(ErrorCodes.BuildingsInvalidId, id)
            : registry.GetData(id) is not null ? registry.Refuse(ErrorCodes.BuildingUsedId, id)
            : template is null ? registry.Refuse(ErrorCodes.BuildingsInvalidTemplateId, null, templateId)
            : RefuseByMainBuilding(id, template, 0, isNew: true) is { } code ? registry.Refuse(code, id, templateId)
            : template.MaxLevel() < 0 || template.BuildDuration[0] < 0
                ? registry.Refuse(ErrorCodes.BuildingsInvalidDefinition, id, templateId)
            : null;
        return refusal is null;
    }

    internal bool CanBuild(
        string id,
        int level,
        [NotNullWhen(true)] out BuildingDynamicModel? building,
        [NotNullWhen(true)] out BuildingStaticModel? template,
        [NotNullWhen(false)] out BuildingOperationRecord? refusal)
    {
        // Asked before the template is looked up, so a busy building is told as busy even when its
        // template is missing.
        if (registry.GetData(id) is { IsBuilding: true } busy)
        {
            (building, template, refusal) = (null, null, registry.Refuse(ErrorCodes.BuildingStateInvalid, busy));
            return false;
        }

        if (!registry.TryFind(id, out building, out template, out refusal))
        {
            return false;
        }

        // The level is known to lie from 0 to MaxLevel() before it indexes BuildDuration. The
        // building's own next level is tested as well: at level 3 of 3 it compares at least 4 with
        // 3 and refuses.
        int? code = RefuseByMainBuilding(id, template, level, isNew: false)
            ?? (level < 0 ? ErrorCodes.BuildingsInvalidOperation
                : Math.Max(level, building.Level + 1) > template.MaxLevel() ? ErrorCodes.BuildingsMaxLevelReached
                : template.BuildDuration[level] < 0 ? ErrorCodes.BuildingsInvalidDefinition
                : null);
        refusal = code is { } known ? registry.Refuse(known, building) : null;
        return refusal is null;
    }

    /// <summary>
    /// When this returns true, Level + 1 lies within the cost and duration tables, and callers
    /// index by it without asking again.
    /// </summary>
    internal bool IsUnderConstruction(
        string id,
        [NotNullWhen(true)] out BuildingDynamicModel? building,
        [NotNullWhen(true)] out BuildingStaticModel? template,
        [NotNullWhen(false)] out BuildingOperationRecord? refusal)
    {
        if (registry.TryFind(id, out building, out template, out refusal))
        {
            refusal = !building.IsBuilding ? registry.Refuse(ErrorCodes.BuildingStateInvalid, building)
                : building.Level >= template.MaxLevel() ? registry.Refuse(ErrorCodes.BuildingsMaxLevelReached, building)
                : null;
        }

        return refusal is null;
    }

    /// <summary>The main building itself is bound by nothing.</summary>
    private int? RefuseByMainBuilding(string id, BuildingStaticModel template, int level, bool isNew) =>
        id == registry.MainBuildingId ? null
        : Main is null ? ErrorCodes.BuildingsMainBuildingMissing
        : isNew && !CanBeBuiltByQuantity(template) ? ErrorCodes.BuildingsMaxQuantityReached
        : !CanBeBuiltByLevel(template, level) ? ErrorCodes.BuildingsInvalidMainBuildingLevel
        : null;
}
