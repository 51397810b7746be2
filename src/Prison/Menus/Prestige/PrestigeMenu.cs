using Autofac;
using Gatehouse.Engine.Interface;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Wiring;
using Gatehouse.Framework.Backend.Client;
using Gatehouse.Framework.Foundation;
using Gatehouse.Framework.Foundation.Formatting;
using Gatehouse.Framework.Foundation.Messages;
using Gatehouse.Framework.Presentation.Menus;
using Gatehouse.Prison.Levels;

namespace Gatehouse.Prison.Menus.Prestige;

/// <summary>The chain of prisons: how those that were left get on, and what the next ones ask for.</summary>
public sealed class PrestigeMenu : PrisonMenu
{
    private readonly List<UnlockedPrisonLevelWidget> _unlockedPrisonWidgets = [];
    private readonly List<LockedPrisonLevelWidget> _lockedPrisonWidgets = [];

    [Field]
    private readonly ScrollView _scrollRect = null!;

    [Field]
    private readonly SceneObject _widgetsContent = null!;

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

    private InternalPool<UnlockedPrisonLevelWidget> _unlockedPrisonLevelWidgetPool = null!;
    private InternalPool<LockedPrisonLevelWidget> _lockedPrisonLevelWidgetPool = null!;

    /// <summary>Leaves for another prison.</summary>
    public void GoTo(PrisonLevelController level)
    {
        HideMenu();
        _levels.EnterPrison(level.Id);
    }

    protected override void InitializeInternal()
    {
        base.InitializeInternal();
        _unlockedPrisonLevelWidgetPool = new(_unlockedPrisonLevelWidgetPrefab, _widgetsContent, 1, _container);
        _lockedPrisonLevelWidgetPool = new(_lockedPrisonLevelWidgetPrefab, _widgetsContent, 1, _container);
        _infoButton.Clicked += _prisonersReformedContent.ShowAll;
    }

    protected override void PreShow()
    {
        _totalReformedsLabel.Text = _levels.CalculateTotalProgressPoints().ToCommaSeparated();
        SpawnWidgets();
        if (_unlockedPrisonWidgets.Find(static card => card.IsCurrentPrison) is { } current)
        {
            _scrollRect.ScrollToCenter(Rectangle.Of(current.Object));
        }
    }

    protected override void SubscribeToEventsInternal() => _messages.Subscribe<SecondElapsedEvent>(OnSecondElapsed);

    protected override void UnSubscribeToEventsInternal() => _messages.UnSubscribe<SecondElapsedEvent>(OnSecondElapsed);

    private void OnSecondElapsed(SecondElapsedEvent second) => _unlockedPrisonWidgets.ForEach(static card => card.Refresh());

    private void SpawnWidgets()
    {
        _unlockedPrisonWidgets.ForEach(_unlockedPrisonLevelWidgetPool.Despawn);
        _lockedPrisonWidgets.ForEach(_lockedPrisonLevelWidgetPool.Despawn);
        _unlockedPrisonWidgets.Clear();
        _lockedPrisonWidgets.Clear();
        foreach (var level in _levels.PrisonLevels)
        {
            if (_levels.HasBeenVisited(level.Id))
            {
                Spawn(_unlockedPrisonLevelWidgetPool, _unlockedPrisonWidgets, level);
            }
            else
            {
                Spawn(_lockedPrisonLevelWidgetPool, _lockedPrisonWidgets, level);
            }
        }
    }

    private static void Spawn<T>(InternalPool<T> pool, List<T> cards, PrisonLevelController level)
        where T : PrisonLevelWidget
    {
        var card = pool.Spawn();
        card.Object.SiblingIndex = int.MaxValue;
        card.SetData(level);
        cards.Add(card);
    }
}
