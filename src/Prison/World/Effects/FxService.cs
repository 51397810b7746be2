using System.Globalization;
using System.Numerics;
using Gatehouse.Engine.Scenes;
using Gatehouse.Framework.Foundation;
using Gatehouse.Framework.Foundation.Formatting;
using Gatehouse.Prison.World.Utilities;
using Gatehouse.Prison.World.Zones;

namespace Gatehouse.Prison.World.Effects;

public sealed record FxSettings
{
    /// <summary>Where the prefabs of effects lie.</summary>
    public string FolderPath { get; init; } = "Prison/Fx";
}

/// <summary>Shows what happens in the prison: dust over a new piece, a figure where money comes in.</summary>
public sealed class FxService(FxSettings settings, Templates templates, ScenePools pools, ColorLibrary colors)
{
    private const string MoneyObtained = "FX_Money";

    private readonly Dictionary<string, InternalPool<PoolableFx>?> _pools = [];

    /// <summary>Plays an effect once; none when there is no such effect.</summary>
    public PoolableFx? Spawn(string name, Vector3 worldPoint)
    {
        if (!_pools.TryGetValue(name, out var pool))
        {
            var prefab = $"{settings.FolderPath}/{name}";
            _pools[name] = pool = templates.Find(prefab) is null ? null : pools.Create<PoolableFx>(prefab, 4);
        }

        return pool?.Spawn(effect =>
        {
            effect.Pool = pool;
            effect.Object.WorldPosition = worldPoint;
        });
    }

    public void ShowMoneyFeedback(Vector3 worldPoint, double money) =>
        Spawn(MoneyObtained, worldPoint + Vector3.UnitY)?.SetText($"+{money.ToShortUnitWithUnits()}");

    /// <summary>Shows by how much something has changed for somebody.</summary>
    public void ShowNecesityDelta(NecesityType type, Vector3 worldPoint, int delta) =>
        Spawn($"FX_{type}", worldPoint)?.SetText(colors.Paint(
            delta < 0 ? "StatDisplayerRed" : "StatDisplayerGreen", delta.ToString("+#,0;-#,0", CultureInfo.InvariantCulture)));
}
