/*
 * Shows a card for each prison in the chain, unlocked cards for visited ones and locked cards for
 * the rest, with the total of points. ShowPrisons fills everything anew on show, on regained focus
 * and on each SecondElapsedEvent while subscribed. A card's main button comes back here through
 * GoTo, and the info button opens the points of all prisons.
 */
using Autofac;
using Gatehouse.Engine.Interface;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Wiring;
using Gatehouse.Framework.Backend.Client;
using Gatehouse.Framework.Foundation.Formatting;
using Gatehouse.Framework.Foundation.Messages;
using Gatehouse.Framework.Presentation.Menus;
using Gatehouse.Prison.Levels;
using Gatehouse.Prison.Menus.Widgets;

namespace Gatehouse.Prison.Menus.Prestige;

/// <summary>The chain of prisons: how those that were left get on, and what the next ones ask for.</summary>
public sealed class PrestigeMenu : PrisonMenu
{
    [Field]
    private readonly ScrollView _scrollRect = null!;

    [Field]
    private readonly UnlockedPrisonLevelWidget _unlockedPrisonLevelWidgetPrefab = null!;

    [Field]
    private readonly LockedPrisonLevelWidget _lockedPrisonLevelWidgetPrefab = null!;

    [Field]
    private readonly Label _totalReformedsLabel = null!;

    [Field]
    private readonly Button _infoButton = null!;

    [Inject]
    private readonly PrisonersReformedContent _prisonersReformedContent = null!;

    [Inject]
    private readonly PrisonLevelsSystem _levels = null!;

    [Inject]
    private readonly MessageBus _messages = null!;

    [Inject]
    private readonly ILifetimeScope _container = null!;

    private UnlockedPrisonLevelWidget[] _unlockedPrisons = [];

    private Rows<UnlockedPrisonLevelWidget> UnlockedRows => field ??= new(_unlockedPrisonLevelWidgetPrefab, _container);

    private Rows<LockedPrisonLevelWidget> LockedRows => field ??= new(_lockedPrisonLevelWidgetPrefab, _container);

    /// <summary>Leaves for another prison. What lies below this menu tells of the present one, and ends with it.</summary>
    public void GoTo(PrisonLevelController level)
    {
        Ui.HideAllMenus();
        _levels.EnterPrison(level.Id);
    }

    protected override void InitializeInternal()
    {
        base.InitializeInternal();
        _infoButton.Clicked += _prisonersReformedContent.ShowAll;
    }

    protected override void PreShow()
    {
        ShowPrisons();
        // Done only on show. ShowPrisons also runs on every elapsed second, and scrolling there
        // would keep pulling the list away from where the player has moved it.
        if (Array.Find(_unlockedPrisons, static card => card.IsCurrentPrison) is { } current)
        {
            _scrollRect.ScrollToCenter(Rectangle.Of(current.Object));
        }
    }

    /// <summary>Somebody may have gone home while the panel of points lay above.</summary>
    protected override void GainFocusInternal() => ShowPrisons();

    protected override void SubscribeToEventsInternal() => _messages.Subscribe<SecondElapsedEvent>(OnSecondElapsed);

    protected override void UnSubscribeToEventsInternal() => _messages.UnSubscribe<SecondElapsedEvent>(OnSecondElapsed);

    private void OnSecondElapsed(SecondElapsedEvent second) => ShowPrisons();

    /// <summary>In the order of the chain, whichever of them the player has visited.</summary>
    private void ShowPrisons()
    {
        _totalReformedsLabel.Text = _levels.CalculateTotalProgressPoints().ToCommaSeparated();
        // A lookup gives an empty sequence for a key that it lacks, so it needs no check when all
        // prisons have been visited, or none.
        var levels = _levels.PrisonLevels.ToLookup(level => _levels.HasBeenVisited(level.Id));
        _unlockedPrisons = UnlockedRows.Show([.. levels[true]], static (card, level) => card.SetData(level));
        PrisonLevelWidget[] cards = [.. _unlockedPrisons, .. LockedRows.Show([.. levels[false]], static (card, level) => card.SetData(level))];
        foreach (var level in _levels.PrisonLevels)
        {
            // The two kinds of card come from separate Rows, so their order is restored here by
            // sending each card to the end in turn. With A and C visited and B not, the cards go
            // from A, C, B to C, B, A, then C, A, B, and end as A, B, C. Each level falls into
            // just one of the two groups, so its card is found.
            Array.Find(cards, card => card.PrisonLevel == level)!.Object.SiblingIndex = int.MaxValue;
        }
    }
}
