using System.Numerics;
using Gatehouse.Engine;
using Gatehouse.Engine.Input;
using Gatehouse.Engine.Interface;
using Gatehouse.Engine.Logging;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Tweens;
using Gatehouse.Engine.Wiring;

namespace Gatehouse.Framework.Presentation.Menus;

/// <summary>A scene's interface: its main menu, and the stack of menus that are open above it. The top one has the focus.</summary>
/// <remarks>
/// While a menu comes or goes, no touch and no key reaches any of them.
/// The steps of a change are calls of their own: one that fails must not leave the game without input.
/// </remarks>
public class UISystem : Component
{
    private const float NotchPart = 0.05f;

    private static readonly Vector2 HeaderRise = new(0, 80);
    private static readonly Vector2 MenusRise = new(0, 40);

    [Field]
    private readonly int _menusInitialSortOrder = 100;

    [Field]
    private readonly Rectangle _uiContainer = null!;

    [Field]
    private readonly Rectangle _menusContainer = null!;

    [Field]
    private readonly Rectangle _topBarRect = null!;

    [Field]
    private readonly Rectangle _header = null!;

    [Field]
    private readonly Menu _mainMenu = null!;

    [Inject]
    private readonly FilteredInputModule _inputModule = null!;

    [Inject(Optional = true)]
    private readonly KeyboardInputModule? _keyboard = null;

    [Inject]
    private readonly PlayerInput _input = null!;

    [Inject]
    private readonly Screen _screen = null!;

    private readonly Stack<Menu> _menusStack = new();

    /// <summary>Who comes or goes now, once for each time. Input waits for all of them.</summary>
    private readonly List<Menu> _moving = [];

    /// <summary>A menu is open, or comes or goes.</summary>
    public bool HasAnyMenuActive => _menusStack.Count > 0 || _moving.Count > 0;

    protected Menu? TopMostMenu => _menusStack.TryPeek(out var top) ? top : null;

    public void Initialize()
    {
        Clear();
        AdjustForNotch();
        _mainMenu.Initialize();
        InitializeInternal();
        _mainMenu.HideInstantly();
    }

    public void Dispose()
    {
        DisposeInternal();
        Clear();
    }

    public void Tick(float deltaTime)
    {
        if (_input.WasPressed(Key.Escape) && _inputModule.LetsGoBack)
        {
            GoBack();
        }

        _mainMenu.Tick(deltaTime);
        TopMostMenu?.Tick(deltaTime);
        TickInternal(deltaTime);
    }

    /// <summary>Opens a menu above the others.</summary>
    public Sequence ShowMenu(Menu menu)
    {
        if (_menusStack.Contains(menu) || menu.IsVisible)
        {
            return Refuse(Log.Info, "Menu is already somewhere in the menus stack. It can't be shown again.");
        }

        if (menu.IsTransitioning)
        {
            return Refuse(Log.Info, "Menu is transitioning. The show commands will be ignored to not break the animations.");
        }

        // Before anything else: a menu that fails here leaves the others as they were.
        var showing = menu.Show();
        var previous = TopMostMenu;
        var order = _menusInitialSortOrder + _menusStack.Count;
        _menusStack.Push(menu);
        Log.Info($"#UI# Added menu {menu.Object.Name} into the menus stack.");
        StartMoving(menu);
        return new Sequence().For(this)
            .Call(() => previous?.LoseFocus())
            .Call(() =>
            {
                menu.Object.Active = true;
                menu.ChangeSortOrder(order);
            })
            .Call(() => OnMenuShowStarted(menu))
            .Append(showing)
            .Call(() => menu.CloseButtonClicked += OnMenuCloseButtonClicked)
            .Call(() => Focus(menu))
            .Call(() => EndMoving(menu))
            .Call(() => OnMenuShowFinished(menu));
    }

    /// <summary>Closes the top menu; others can't be closed before it.</summary>
    public Sequence HideMenu(Menu menu)
    {
        var name = menu.Object.Name;
        if (!_menusStack.Contains(menu))
        {
            return Refuse(Log.Error, $"Menu {name} is not on the menus stack. Ignoring the hide command.");
        }

        if (IsMoving(menu))
        {
            return Refuse(Log.Error, $"Menu {name} is transitioning. Ignoring hide command to avoid breaking the animations.");
        }

        if (menu != TopMostMenu)
        {
            return Refuse(Log.Error, $"Menu {name} is not the top most menu. Ignoring hide command. You should close menus in order from top to bottom.");
        }

        var hiding = menu.Hide();
        StartMoving(menu);
        _menusStack.Pop();
        Log.Info($"#UI# Removed menu {name} from the menus stack");
        var previous = TopMostMenu;
        return new Sequence().For(this)
            .Call(() => menu.CloseButtonClicked -= OnMenuCloseButtonClicked)
            .Call(menu.LoseFocus)
            .Call(() => OnMenuHideStarted(menu))
            .Append(hiding)
            .Call(() => OnMenuHideFinished(menu))
            .Call(() => menu.Object.Active = false)
            .Call(() => EndMoving(menu))
            .Call(() => Focus(previous));
    }

    public void HideTopMostMenu()
    {
        if (TopMostMenu is { } top)
        {
            HideMenu(top);
        }
    }

    public void HideAllMenus()
    {
        foreach (var menu in _menusStack.ToArray())
        {
            HideMenu(menu);
        }
    }

    /// <summary>Whoever asks while the main menu comes or goes has his turn afterwards.</summary>
    public void ShowMainMenu(Action? onFinished = null)
    {
        if (_mainMenu.Transition is { IsPlaying: true } change)
        {
            change.Then(() => ShowMainMenu(onFinished));
        }
        else if (_mainMenu.IsVisible)
        {
            onFinished?.Invoke();
        }
        else
        {
            _mainMenu.Show().Then(_mainMenu.GainFocus).Then(() => onFinished?.Invoke());
        }
    }

    /// <inheritdoc cref="ShowMainMenu"/>
    public void HideMainMenu(Action? onFinished = null)
    {
        if (_mainMenu.Transition is { IsPlaying: true } change)
        {
            change.Then(() => HideMainMenu(onFinished));
        }
        else if (!_mainMenu.IsVisible)
        {
            onFinished?.Invoke();
        }
        else
        {
            _mainMenu.LoseFocus();
            _mainMenu.Hide().Then(() => onFinished?.Invoke());
        }
    }

    /// <summary>Uses the room at the top of the screen, unless a notch takes it.</summary>
    protected virtual void AdjustForNotch()
    {
        var hasNotch = _screen.Height - _screen.SafeArea.Height > NotchPart * _screen.Height;
        Log.Info(hasNotch ? "#UI# Adjusting UI for notch device." : "#UI# Adjusting ui for non-notch device.");
        var headerOffset = hasNotch ? Vector2.Zero : HeaderRise;
        _topBarRect.AnchoredPosition = headerOffset;
        _header.AnchoredPosition = headerOffset;
        _menusContainer.AnchoredPosition = hasNotch ? Vector2.Zero : MenusRise;
        _menusContainer.SizeDelta = _menusContainer.SizeDelta with { Y = _uiContainer.SizeDelta.Y + headerOffset.Y };
    }

    protected virtual void InitializeInternal()
    {
    }

    protected virtual void DisposeInternal()
    {
    }

    protected virtual void TickInternal(float deltaTime)
    {
    }

    /// <summary>It comes or goes, or will from the next frame on.</summary>
    protected bool IsMoving(Menu menu) => menu.IsTransitioning || _moving.Contains(menu);

    protected virtual void OnMenuShowStarted(Menu menu)
    {
    }

    protected virtual void OnMenuShowFinished(Menu menu)
    {
    }

    protected virtual void OnMenuHideStarted(Menu menu)
    {
    }

    protected virtual void OnMenuHideFinished(Menu menu)
    {
    }

    /// <summary>The back key was pressed while only the main menu is open.</summary>
    protected virtual void OnMainMenuBackButton()
    {
    }

    private static Sequence Refuse(Action<string> log, string reason) => new Sequence().Call(() => log("#UI# " + reason));

    /// <summary>Another menu may have come above this one meanwhile; the focus is its own.</summary>
    private void Focus(Menu? menu)
    {
        _keyboard?.AcceptButton = TopMostMenu?.AcceptButton;
        if (menu == TopMostMenu)
        {
            menu?.GainFocus();
        }
    }

    private void StartMoving(Menu menu)
    {
        _moving.Add(menu);
        _inputModule.Lock();
    }

    private void EndMoving(Menu menu)
    {
        _moving.Remove(menu);
        if (_moving.Count == 0)
        {
            _inputModule.Unlock();
        }
    }

    private void Clear()
    {
        _menusStack.Clear();
        _moving.Clear();
    }

    private void GoBack()
    {
        if (TopMostMenu is { } top)
        {
            top.OnBackButtonClicked();
        }
        else
        {
            OnMainMenuBackButton();
        }
    }

    private void OnMenuCloseButtonClicked(Menu menu)
    {
        if (menu == TopMostMenu)
        {
            Log.Info("#UI# Received close button event from the top most menu. Hiding it.");
            HideTopMostMenu();
        }
        else
        {
            Log.Error("#UI# Received close button event from a menu that's not at the top. Ignoring it.");
        }
    }
}
