using System.Numerics;
using Gatehouse.Engine.Texts;
using Gatehouse.Framework.Foundation;
using Gatehouse.Prison.Data;
using Gatehouse.Prison.World.Utilities;

namespace Gatehouse.Prison.World.Zones;

/// <summary>Puts a sign over everything that can be built next.</summary>
public sealed class ZonesBuildIndicatorService(ZonesSystem zones, ScenePools pools, TextService texts)
{
    private readonly Dictionary<ZoneController, ZoneBuildIndicator> _indicators = [];

    /// <summary>Off while somebody looks closer at one room.</summary>
    public bool AreShown
    {
        get;
        set
        {
            field = value;
            foreach (var sign in _indicators.Values)
            {
                sign.Object.Active = value;
            }
        }
    } = true;

    private InternalPool<ZoneBuildIndicator> Pool => field ??= pools.Create<ZoneBuildIndicator>("Prison/World_UI/ZoneBuildIndicator", 1);

    /// <summary>Whether a zone can be built now. Furniture is bought in its room, and the cells of a block follow each other.</summary>
    public static bool CanBeBuilt(ZoneController zone) =>
        !zone.IsBuilt && !zone.Build.IsBuilding && zone.IsParentBuilt
        && (zone.Hierarchy.ParentZone is not { } parent
            || (zone.GroupType != ZoneGroupType.Element
                && (zone.ZoneType != ZoneType.Cell || parent.Hierarchy.Children.FirstOrDefault(IsUnbuiltCell) == zone)));

    public void RefreshBuildIndicators()
    {
        foreach (var zone in zones.ZonesInScene)
        {
            if (!CanBeBuilt(zone))
            {
                Hide(zone);
            }
            else if (!_indicators.ContainsKey(zone) && zone.View is { } view)
            {
                var sign = Pool.Spawn();
                sign.Show(view.BuildIndicatorPivot, texts.Get(zone.Model.Template.NameKey, "ZONES"));
                sign.Object.Active = AreShown;
                _indicators.Add(zone, sign);
            }
        }
    }

    /// <summary>The zone whose sign lies at a point of the screen.</summary>
    public ZoneController? FindAt(Vector2 screenPoint) => !AreShown ? null : _indicators.FirstOrDefault(sign => sign.Value.Contains(screenPoint)).Key;

    public void Dispose()
    {
        foreach (var zone in _indicators.Keys.ToArray())
        {
            Hide(zone);
        }
    }

    private static bool IsUnbuiltCell(ZoneController zone) => zone is { ZoneType: ZoneType.Cell, IsBuilt: false };

    private void Hide(ZoneController zone)
    {
        if (_indicators.Remove(zone, out var sign))
        {
            Pool.Despawn(sign);
        }
    }
}
