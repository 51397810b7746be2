using Gatehouse.Engine;
using Gatehouse.Engine.Waiting;
using Gatehouse.Engine.Wiring;
using Gatehouse.Prison.World.Zones;

namespace Gatehouse.Prison.Menus.Stats;

/// <summary>What <see cref="SectorInfoWidget"/> tells, about a single cell. The button leads there.</summary>
public sealed class CellInfoWidget : SectorInfoWidget
{
    [Inject]
    private readonly PrisonUISystem _ui = null!;

    protected override string GetName(Color color) => ((CellController)Zone).GetCellNumberName(Texts);

    protected override void OnClicked() => _ui.ShowZone(Zone).Forget();
}
