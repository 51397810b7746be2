using Gatehouse.Engine;
using Gatehouse.Engine.Waiting;
using Gatehouse.Engine.Wiring;
using Gatehouse.Framework.Presentation.Audio;
using Gatehouse.Framework.Presentation.Menus;
using Gatehouse.Prison.Menus.Popups;
using Gatehouse.Prison.Menus.Widgets;
using Gatehouse.Prison.World.Selection;
using Gatehouse.Prison.World.Zones;

namespace Gatehouse.Prison.Menus;

/// <summary>The prison's screens. While a menu is open, a tap chooses nothing in the world.</summary>
public sealed class PrisonUISystem : UISystem
{
    /// <summary>No zone and no booster has this id. It is not empty, or all buttons that a tutorial locks would light up while a menu comes.</summary>
    private const string NoZone = "no_such_element";

    private const int OrderAboveMenus = 110;

    [Inject]
    private readonly SelectService _selection = null!;

    [Inject]
    private readonly ApplicationLife _life = null!;

    [Inject]
    private readonly Waits _waits = null!;

    [Inject]
    private readonly SoundService _sounds = null!;

    [Inject]
    private readonly PrisonMainMenu _mainMenu = null!;

    [Inject]
    private readonly PrisonHeader _header = null!;

    [Inject]
    private readonly BinaryChoicePopup _binaryChoicePopup = null!;

    [Inject]
    private readonly LabelPopup _labelPopup = null!;

    [Inject]
    private readonly WaitingServerResponsePopup _waitingPopup = null!;

    private IReadOnlyList<PrisonMenu> _menus = [];

    /// <summary>A menu has finished showing.</summary>
    public event Action<Menu>? MenuOpened;

    /// <summary>A menu has finished hiding.</summary>
    public event Action<Menu>? MenuClosed;

    /// <summary>A tutorial leads the player through the menus.</summary>
    public bool IsTutorialRunning { get; set; }

    /// <summary>The menu of that name, if this scene has it.</summary>
    public PrisonMenu? FindMenu(string name) => _menus.FirstOrDefault(menu => menu.Object.Name == name);

    /// <summary>Opens the menu of a zone, as a tap on it does, in place of all that are open. A panel that is for such zones turns to it.</summary>
    public async Task ShowZone(ZoneController zone)
    {
        while (TopMostMenu is { } top)
        {
            if (top is SideMenu panel && panel.IsFor(zone))
            {
                panel.TurnTo(zone);
                return;
            }

            await HideMenu(top).Completion(this);
        }

        _selection.Select(zone.View!);
    }

    /// <summary>Asks the player. The answer comes when the popup is gone, and is none when he just went back.</summary>
    public Task<bool?> ShowBinaryChoicePopup(string titleKey, string descriptionKey, string acceptKey = "UI_YES", string cancelKey = "UI_NO")
    {
        var answer = _binaryChoicePopup.Ask(titleKey, descriptionKey, acceptKey, cancelKey);
        ShowMenu(_binaryChoicePopup);
        return answer;
    }

    /// <summary>Tells the player something, until he has read it.</summary>
    public Task ShowLabelPopup(string titleKey, string descriptionKey)
    {
        var read = _labelPopup.Tell(titleKey, descriptionKey);
        ShowMenu(_labelPopup);
        return read;
    }

    public Task ShowErrorPopup() => ShowLabelPopup("UI_ERROR_TITLE", "UI_ERROR_DESCRIPTION");

    /// <summary>Lets the player wait for the game server.</summary>
    public void ShowServerResponsePopup() => ShowMenu(_waitingPopup);

    /// <param name="minimumTime">Seconds for which the popup stays in any case.</param>
    public Task HideServerResponsePopup(float minimumTime) => HidePopup(_waitingPopup, minimumTime);

    /// <summary>Closes a popup as soon as it stands, and ends when it is gone.</summary>
    public async Task HidePopup(PrisonMenu popup, float minimumTime = 0)
    {
        await _waits.Seconds(minimumTime, this);
        await _waits.Until(() => !IsMoving(popup), this);
        await HideMenu(popup).Completion(this);
    }

    protected override void InitializeInternal()
    {
        _menus = Object.GetAllBelow<PrisonMenu>(includeInactive: true);
        foreach (var menu in _menus)
        {
            menu.Initialize();
            menu.HideInstantly();
        }

        foreach (var button in Object.GetAllBelow<MenuButton>(includeInactive: true))
        {
            button.Bind(FindMenu(button.Opens));
        }
    }

    protected override void OnMenuShowStarted(Menu menu)
    {
        _sounds.PlaySound(Sounds.OpenMenu);
        _selection.Filter(NoZone);
        if (menu is PrisonMenu { ShowsMoney: true })
        {
            _mainMenu.HideInstantly();
            _header.Show(OrderAboveMenus);
            _header.SetHeaderElements(HeaderTabs.Money | HeaderTabs.Gems | HeaderTabs.Profits);
        }
    }

    protected override void OnMenuShowFinished(Menu menu) => MenuOpened?.Invoke(menu);

    protected override void OnMenuHideStarted(Menu menu) => _sounds.PlaySound(Sounds.CloseMenu);

    protected override void OnMenuHideFinished(Menu menu)
    {
        if (TopMostMenu is null)
        {
            _selection.Unfilter();
        }

        if (menu is PrisonMenu { ShowsMoney: true } && !_menus.Any(static other => other is { ShowsMoney: true, IsVisible: true }))
        {
            ShowMainMenu();
            _header.ResetSortingLayer();
            _header.SetHeaderElements(HeaderTabs.All);
        }

        MenuClosed?.Invoke(menu);
    }

    protected override void OnMainMenuBackButton() => AskToQuit().Forget();

    private async Task AskToQuit()
    {
        if (await ShowBinaryChoicePopup("UI_EXIT_GAME", "UI_ARE_YOU_SURE") == true)
        {
            _life.Quit();
        }
    }
}
