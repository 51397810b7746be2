/*
 * Runs the side menu for a room and its pieces. TurnTo sets the room, picks a piece to begin with
 * and fills the widgets; Choose then moves highlight, details and camera to one piece. Tabs and
 * taps in the world both reach Choose through the children widget, while arrows and swipes lead to
 * TurnTo with a neighbouring cell. Events about food, money and profits redraw what depends on
 * them. Zone and the current piece are shared by all these paths, and LetGo must clear the old
 * piece before another takes its place.
 */
using System.Numerics;
using Gatehouse.Engine.Interface;
using Gatehouse.Engine.Interface.Pointing;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Texts;
using Gatehouse.Engine.Wiring;
using Gatehouse.Framework.Foundation;
using Gatehouse.Framework.Foundation.Messages;
using Gatehouse.Framework.Presentation.Assets;
using Gatehouse.Prison.Data;
using Gatehouse.Prison.Economy;
using Gatehouse.Prison.Menus.StatLines;
using Gatehouse.Prison.Menus.Widgets;
using Gatehouse.Prison.Money;
using Gatehouse.Prison.World.Supplies;
using Gatehouse.Prison.World.Zones;

namespace Gatehouse.Prison.Menus.Zones;

/// <summary>Leads through the pieces of a room, each lit up in its place, and from one cell to the next.</summary>
public sealed class ZoneMenu : SideMenu
{
    private const float ProgressTime = 0.1f;

    /// <summary>For pieces that don't say how near they want to be seen.</summary>
    private const float UsualZoom = 0.5f;

    /// <summary>So many metres the view leans towards the neighbour, once the finger has gone so many pixels.</summary>
    private const float MostLean = 3f;
    private const float MostLeanAt = 250f;

    [Field]
    private readonly Image _zoneIcon = null!;

    [Field]
    private readonly Label _nameLabel = null!;

    [Field]
    private readonly ProgressBarWidget _zoneProgressBar = null!;

    [Field]
    private readonly ZoneInfoWidget _infoWidget = null!;

    [Field]
    private readonly ZoneChildrenWidget _childrenWidget = null!;

    [Field]
    private readonly StatsDisplayerBarWidget _statsDisplayerBarWidget = null!;

    [Field]
    private readonly Button _previousCellButton = null!;

    [Field]
    private readonly Button _nextCellButton = null!;

    [Field]
    private readonly Button _otherTabButton = null!;

    [Field]
    private readonly KitchenContent _kitchenContent = null!;

    [Inject]
    private readonly PrisonMainMenu _mainMenu = null!;

    [Inject]
    private readonly ZonesBuildIndicatorService _signs = null!;

    [Inject]
    private readonly ZoneStatsGenerator _stats = null!;

    [Inject]
    private readonly ConsumableStatsGenerator _consumableStats = null!;

    [Inject]
    private readonly FoodService _food = null!;

    [Inject]
    private readonly MessageBus _messages = null!;

    [Inject]
    private readonly TextService _texts = null!;

    [Inject]
    private readonly AssetManager _assets = null!;

    [Inject]
    private readonly ColorLibrary _colors = null!;

    /// <summary>
    /// The piece that is lit up, or null between LetGo and the next choice. Its view has to be
    /// cleared before this changes, or the old highlight would stay.
    /// </summary>
    private ZoneController? _piece;
    /// <summary>
    /// Decided when a swipe starts and valid until it ends or the menu unsubscribes.
    /// </summary>
    private bool _isSwiping;

    /// <summary>From one cell to the next, unless the deputy speaks about this one.</summary>
    private bool LetsTurn => Zone is CellController && !Ui.IsTutorialRunning;

    /// <summary>
    /// Null if the next zone is missing, is no cell or isn't built; arrows and swipes both take
    /// that as the end of the row.
    /// </summary>
    private CellController? NextCell => AsBuiltCell(Zone?.GetNextZoneInHierachy());

    private CellController? PreviousCell => AsBuiltCell(Zone?.GetPreviousZoneInHierachy());

    /// <summary>
    /// At least one child is required because TurnTo picks a piece from the children and uses it
    /// without a check for null.
    /// </summary>
    public override bool IsFor(ZoneController zone) =>
        zone is { IsBuilt: true, Build.IsBuilding: false, IsWing: false, Hierarchy.Children.Count: > 0 };

    /// <summary>Follows whatever has been built, here or elsewhere.</summary>
    public void Refresh()
    {
        if (Zone is not null && _piece is not null)
        {
            _childrenWidget.Refresh();
            _infoWidget.Refresh();
            // The piece may have been bought since it was lit up, so the way to show it is chosen
            // anew.
            LightUp(_piece);
            RefreshRoom(Zone);
        }
    }

    /// <summary>Begins with an empty place: nothing else there is worth as much. Besides, it stays with what was chosen next door.</summary>
    public override void TurnTo(ZoneController zone)
    {
        Zone = zone;
        var kind = zone.Model.Template;
        // Cells are told apart by number; for other rooms the cast gives null and the name of
        // their kind is used.
        _nameLabel.Text = (zone as CellController)?.GetCellNumberName(_texts) ?? _texts.Get(kind.NameKey, "ZONES");
        _zoneIcon.Sprite = _assets.ProvideResourceByName<Sprite>(kind.Icon);
        _zoneIcon.Color = _colors.GetAssociatedColor(zone is CellController ? $"Danger_{zone.DangerType.ToString().ToUpperInvariant()}" : "PrisonWhite");
        _otherTabButton.Object.Active = zone.ZoneType == ZoneType.Kitchen;
        // Has to be read before Choose, which clears the piece. The name key is compared, since
        // the same kind of piece in another cell is another object.
        var chosen = _piece?.Model.Template.NameKey;
        // False sorts before true, so the first part prefers pieces neither built nor being built,
        // and the second the kind chosen before. If that kind is built (true, false) and another
        // is empty (false, true), the empty one wins; if all are built, the earlier kind wins.
        // During a tutorial the first part is false for all and only the kind counts. Ties go to
        // the first child.
        var piece = zone.Hierarchy.Children.MinBy(piece =>
            (!Ui.IsTutorialRunning && (piece.IsBuilt || piece.Build.IsBuilding), piece.Model.Template.NameKey != chosen))!;
        // This marks the tab without raising ZoneSelected, so Choose has to be called here as
        // well.
        _childrenWidget.SetData(zone, piece);
        Choose(piece);
        RefreshRoom(zone);
    }

    protected override void InitializeInternal()
    {
        base.InitializeInternal();
        _childrenWidget.ZoneSelected += Choose;
        // The neighbour is looked up at the click, so one subscription serves whichever cell is
        // shown.
        _previousCellButton.Clicked += () => TurnToNeighbour(PreviousCell);
        _nextCellButton.Clicked += () => TurnToNeighbour(NextCell);
        _otherTabButton.Clicked += _kitchenContent.Open;
    }

    protected override void SubscribeToEventsInternal()
    {
        base.SubscribeToEventsInternal();
        _food.FoodChanged += Refresh;
        _messages.Subscribe<MoneyChangedEvent>(OnMoneyChanged);
        _messages.Subscribe<ProfitsChangedEvent>(OnProfitsChanged);
        Gestures.SwipeStarted += StartSwipe;
        Gestures.Swiped += Swipe;
        Gestures.SwipeEnded += EndSwipe;
    }

    protected override void UnSubscribeToEventsInternal()
    {
        base.UnSubscribeToEventsInternal();
        // After unsubscribing, the end of a swipe under way is no longer heard, so the flag is
        // reset here and can't leak into the next showing.
        _isSwiping = false;
        _food.FoodChanged -= Refresh;
        _messages.UnSubscribe<MoneyChangedEvent>(OnMoneyChanged);
        _messages.UnSubscribe<ProfitsChangedEvent>(OnProfitsChanged);
        Gestures.SwipeStarted -= StartSwipe;
        Gestures.Swiped -= Swipe;
        Gestures.SwipeEnded -= EndSwipe;
    }

    /// <summary>A video may have doubled the income in the menu above.</summary>
    protected override void GainFocusInternal() => Refresh();

    /// <summary>
    /// Locks the camera and hides the bottom buttons and building signs; PreHide undoes all three,
    /// so a change here needs its counterpart there.
    /// </summary>
    protected override void PreShow()
    {
        Camera.LockCamera();
        _mainMenu.SetBottomButtonsVisible(false);
        _signs.AreShown = false;
        base.PreShow();
    }

    protected override void PreHide()
    {
        if (Zone is not null)
        {
            // Clears the highlight while the piece is still known; otherwise it would stay in the
            // world after the menu has gone.
            LetGo();
            Camera.UnlockCamera();
            base.PreHide();
            _mainMenu.SetBottomButtonsVisible(true);
            _signs.AreShown = true;
        }
    }

    protected override void PostHide()
    {
        base.PostHide();
        // Makes the next opening begin with the pieces, not with the food page.
        _kitchenContent.Close();
    }

    /// <summary>Leads back to the kitchen's pieces first.</summary>
    protected override void OnBackButtonClickedInternal()
    {
        if (_kitchenContent.IsOpen)
        {
            _kitchenContent.Close();
        }
        else
        {
            base.OnBackButtonClickedInternal();
        }
    }

    private static CellController? AsBuiltCell(ZoneController? zone) => zone is CellController { IsBuilt: true } cell ? cell : null;

    protected override void OnTapped(Vector2 screen)
    {
        if (!Ui.IsTutorialRunning && Selection.FindPiece(Zone!, screen) is { } piece)
        {
            // Goes through the tab instead of calling Choose, so the row of tabs and the details
            // stay in agreement. During a tutorial, or where no piece is hit, the tap is left to
            // the base menu.
            _childrenWidget.Select(piece);
        }
        else
        {
            base.OnTapped(screen);
        }
    }

    /// <summary>Where an arrow was, its place still takes clicks past the last cell: whoever clicks on must not open the room behind.</summary>
    private void ShowArrow(Button arrow, CellController? neighbour)
    {
        // Moving on to the last cell leaves no neighbour, but the arrow was active in a visible
        // menu and so stays, transparent and without effect. If the menu isn't visible yet, an
        // arrow without a neighbour stays inactive only when LetsTurn fails or IsVisible is false.
        arrow.Object.Active = LetsTurn && (neighbour is not null || (IsVisible && arrow.Object.Active));
        arrow.Interactable = neighbour is not null;
        arrow.Object.Get<AlphaGroup>()!.Alpha = neighbour is null ? 0f : 1f;
    }

    private void TurnToNeighbour(CellController? cell)
    {
        if (cell is not null)
        {
            TurnTo(cell);
        }
    }

    private void RefreshRoom(ZoneController zone)
    {
        ShowArrow(_previousCellButton, PreviousCell);
        ShowArrow(_nextCellButton, NextCell);
        _zoneProgressBar.UpdateProgress(zone.CalculateZoneProgress(), ProgressTime);
        // Only these three kinds of room have a total to show: the quarter its guards' stats,
        // kitchen and laundry those of their consumables.
        if (zone.ZoneType is ZoneType.Kitchen or ZoneType.Laundry or ZoneType.Quarter)
        {
            _statsDisplayerBarWidget.Show(
                _texts.Get($"UI_STATS_LABEL_{zone.ZoneType.ToString().ToUpperInvariant()}", "UI"),
                zone.ZoneType == ZoneType.Quarter ? _stats.GenerateGuardsStats(zone) : _consumableStats.GetTotalStats(zone));
        }
        else
        {
            _statsDisplayerBarWidget.Hide();
        }
    }

    private void Choose(ZoneController piece)
    {
        // Must come before the new piece is stored, since it clears the view of the one held until
        // now.
        LetGo();
        _kitchenContent.Close();
        _piece = piece;
        _infoWidget.SetData(piece);
        LightUp(piece);
        ShowPiece();
    }

    private void ShowPiece() => Focus(PlaceOf(_piece!), _piece!.View!.ZoomPoint?.Zoom ?? UsualZoom);

    /// <summary>What doesn't stand yet shows as it would look.</summary>
    private static void LightUp(ZoneController piece)
    {
        // A piece that is being built gets neither highlight nor placeholder.
        if (piece.IsBuilt)
        {
            piece.View!.ShowSelectionHighlight();
        }
        else if (!piece.Build.IsBuilding)
        {
            piece.View!.ShowPlaceholder();
        }
    }

    private void LetGo()
    {
        // Both are hidden, because the piece may have been built since it was lit up.
        _piece?.View!.HidePlaceholder();
        _piece?.View!.HideSelectionHighlight();
        _piece = null;
    }

    /// <summary>
    /// The marks on the tabs depend on what the player can afford; stats and highlight needn't be
    /// worked out again for each payment.
    /// </summary>
    private void OnMoneyChanged(MoneyChangedEvent change) => _childrenWidget.Refresh();

    /// <summary>What a cell brings changes with whoever lives there, and with a double income.</summary>
    private void OnProfitsChanged(ProfitsChangedEvent change) => _infoWidget.Refresh();

    private void StartSwipe(Swipe swipe) => _isSwiping = LetsTurn;

    private void Swipe(Swipe swipe)
    {
        if (_isSwiping && NeighbourOf(swipe) is { } neighbour)
        {
            // Grows evenly with the distance and then stops: 125 pixels give 1.5 metres, 250 or
            // more give 3.
            var lean = MostLean * Math.Min(1, Vector2.Distance(swipe.Start, swipe.Position) / MostLeanAt);
            // The direction runs from this cell to its neighbour, cut to length one, but the lean
            // starts at the chosen piece, where the camera already is.
            Camera.FocusOnPointInstantly(PlaceOf(_piece!) + (Vector3.Normalize(PlaceOf(neighbour) - PlaceOf(Zone!)) * lean));
        }
    }

    private void EndSwipe(Swipe swipe)
    {
        if (!_isSwiping)
        {
            return;
        }

        _isSwiping = false;
        // Only the sign of the horizontal distance counts, not its size: the smallest move towards
        // an existing neighbour turns to it. Without one, the camera goes back from its lean to
        // the piece.
        if (NeighbourOf(swipe) is { } neighbour)
        {
            TurnTo(neighbour);
        }
        else
        {
            ShowPiece();
        }
    }

    /// <summary>The world goes along with the finger, as a page would.</summary>
    private CellController? NeighbourOf(Swipe swipe) => (swipe.Position.X - swipe.Start.X) switch
    {
        > 0 => PreviousCell,
        < 0 => NextCell,
        _ => null,
    };
}
