using Gatehouse.Framework.Data.Buildings;

namespace Gatehouse.Framework.Metagame.Buildings.Rules;

/// <summary>Reads a template's tables by level. A level before or past a table reads its first or last entry.</summary>
public static class BuildingTables
{
    public static int AtLevel(this int[] table, int level) => table.Length == 0 ? 0 : table[Math.Clamp(level, 0, table.Length - 1)];

    public static string AtLevel(this string[] table, int level) =>
        table.Length == 0 ? ResourceStaticModel.None : table[Math.Clamp(level, 0, table.Length - 1)];

    /// <summary>Both costs, also those of nothing.</summary>
    public static ResourceAmount[] CostsOf(this BuildingStaticModel template, int level) =>
    [
        new(template.BuildResource1.AtLevel(level), template.BuildCost1.AtLevel(level)),
        new(template.BuildResource2.AtLevel(level), template.BuildCost2.AtLevel(level)),
    ];

    public static int MaxLevel(this BuildingStaticModel template) => Math.Min(template.BuildCost1.Length, template.BuildDuration.Length) - 1;

    public static bool RequiresWorker(this BuildingStaticModel template) => template.WorkerRequired != ResourceStaticModel.None;
}
