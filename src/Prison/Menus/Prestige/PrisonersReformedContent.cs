/*
 * Shows the reformed points for each danger and their total, for one prison through Show or for
 * all through ShowAll. Both pass functions instead of numbers to the private Show, which keeps
 * them in _refresh. While the menu is subscribed, each SecondElapsedEvent runs them again, so the
 * figures stay current.
 */
using Gatehouse.Engine.Interface;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Texts;
using Gatehouse.Engine.Wiring;
using Gatehouse.Framework.Backend.Client;
using Gatehouse.Framework.Foundation.Formatting;
using Gatehouse.Framework.Foundation.Messages;
using Gatehouse.Prison.Levels;
using Gatehouse.Prison.World.Zones;

namespace Gatehouse.Prison.Menus.Prestige;

/// <summary>The points for everyone who was reformed, in one prison or in all of them.</summary>
public sealed class PrisonersReformedContent : PrisonMenu
{
    [Field]
    private readonly Label _titleLabel = null!;

    [Field]
    private readonly TextLocalize _descriptionLabel = null!;

    [Field]
    private readonly PrisonersReformedTabWidget[] _reformedTabs = [];

    [Field]
    private readonly Label _totalReformedsLabel = null!;

    [Inject]
    private readonly PrisonLevelsSystem _levels = null!;

    [Inject]
    private readonly TextService _texts = null!;

    [Inject]
    private readonly MessageBus _messages = null!;

    /// <summary>
    /// Null until the menu is first opened through Show or ShowAll, and called without a check on
    /// each second. Open the menu only through those two.
    /// </summary>
    private Action _refresh = null!;

    public void Show(PrisonLevelController level) => Show(
        level.Model.StaticModel.GetPrisonName(_texts), "UI_REFORMEDS_DESC", level.CalculateProgressPoints, level.CalculateTotalProgressPoints);

    public void ShowAll() => Show(
        _texts.Get("UI_REFORMEDS_GLOBAL", "UI"), "UI_REFORMEDS_GLOBAL_DESC", _levels.CalculateTotalProgressPointByType, _levels.CalculateTotalProgressPoints);

    protected override void SubscribeToEventsInternal() => _messages.Subscribe<SecondElapsedEvent>(OnSecondElapsed);

    protected override void UnSubscribeToEventsInternal() => _messages.UnSubscribe<SecondElapsedEvent>(OnSecondElapsed);

    /// <summary>Somebody may have gone home.</summary>
    private void OnSecondElapsed(SecondElapsedEvent second) => _refresh();

    private void Show(string title, string descriptionKey, Func<Danger, uint> points, Func<uint> totalPoints)
    {
        _titleLabel.Text = title;
        _descriptionLabel.Localize(descriptionKey);
        // Replaces the functions of the previous call, so the panel switches wholly to the new
        // prison. It is set and run before ShowMenu, so the menu never appears with old figures.
        _refresh = () =>
        {
            _totalReformedsLabel.Text = totalPoints().ToCommaSeparated();
            // Each tab names its own danger, so the order of the array doesn't matter.
            Array.ForEach(_reformedTabs, tab => tab.SetData(points(tab.Danger)));
        };
        _refresh();
        ShowMenu();
    }
}
