/*
 * Adds up the prisoners and places of the sectors and writes them to labels, while a slider shows
 * the global status. PreShow sets both before the menu appears; after that a ProfitsChangedEvent
 * runs Refresh, which counts afresh and keeps no totals. The slider is left alone by Refresh and
 * moves only through ShowGlobalStatus.
 */
using Gatehouse.Engine.Interface;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Tweens;
using Gatehouse.Engine.Wiring;
using Gatehouse.Framework.Foundation.Formatting;
using Gatehouse.Framework.Foundation.Messages;
using Gatehouse.Prison.Economy;
using Gatehouse.Prison.People.Prisoners;
using Gatehouse.Prison.World.Zones;

namespace Gatehouse.Prison.Menus.Prisoners;

/// <summary>How many prisoners live in the prison, for how many there is room, and how angry they are.</summary>
public sealed class PrisonersMenu : PrisonMenu
{
    [Field]
    private readonly Label _headerHeldsLabel = null!;

    [Field]
    private readonly Slider _globalPrisonStatusSlider = null!;

    /// <summary>One for each danger.</summary>
    [Field]
    private readonly Label[] _prisonersLabels = [];

    [Field]
    private readonly Label _totalHeldsLabel = null!;

    [Inject]
    private readonly PrisonersSystem _prisoners = null!;

    [Inject]
    private readonly SectorService _sectors = null!;

    [Inject]
    private readonly MessageBus _messages = null!;

    /// <param name="progress">From 0, calm, to 1.</param>
    public void ShowGlobalStatus(float progress) => _globalPrisonStatusSlider.ValueTo(progress, 1f).With(Ease.OutBack);

    protected override void PreShow()
    {
        // Set at once and not by ShowGlobalStatus, whose slide takes a second, so the menu doesn't
        // open on the value of its last showing.
        _globalPrisonStatusSlider.Value = _prisoners.CalculateGlobalStatus();
        Refresh();
    }

    // Whoever moves in or out changes the income as well.
    protected override void SubscribeToEventsInternal() => _messages.Subscribe<ProfitsChangedEvent>(OnProfitsChanged);

    protected override void UnSubscribeToEventsInternal() => _messages.UnSubscribe<ProfitsChangedEvent>(OnProfitsChanged);

    private void OnProfitsChanged(ProfitsChangedEvent change) => Refresh();

    private void Refresh()
    {
        var (total, capacity) = (0, 0);
        foreach (var danger in Enum.GetValues<Danger>())
        {
            // A danger without a sector counts as 0 prisoners and 0 places. With 12 of 20, 3 of 10
            // and no further sector, the header reads 15/30.
            var sector = _sectors.FindSectorByDanger(danger)?.Stats;
            var prisoners = sector?.TotalPrisoners ?? 0;
            // The danger's number is the index, so the labels must lie in the order of the enum's
            // values.
            _prisonersLabels[(int)danger].Text = prisoners.ToCommaSeparated();
            total += prisoners;
            capacity += sector?.TotalCapacity ?? 0;
        }

        _totalHeldsLabel.Text = total.ToCommaSeparated();
        _headerHeldsLabel.Text = $"{total.ToCommaSeparated()}/{capacity.ToCommaSeparated()}";
    }
}
