using System.Numerics;
using Gatehouse.Engine;
using Gatehouse.Engine.Input;
using Gatehouse.Engine.Interface.Immediate;
using Gatehouse.Engine.Logging;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Wiring;
using Gatehouse.Framework.Foundation;

namespace Gatehouse.Framework.Tools;

/// <summary>
/// A developer's overlay on a running scene: a bar with a button for each menu, and a panel for the open one.
/// A press of one second shows and hides it in a debug build.
/// </summary>
public sealed class GameEditor : Component, IUpdated
{
    private const float TogglePressTime = 1f;
    private const float MaxPressDistanceSquared = 4f;

    private readonly Dictionary<string, IGameEditorMenu> _menus = [];
    private readonly List<IGameEditorMenu> _menuBar = [];
    private readonly Stack<IGameEditorMenu> _menuStack = [];
    private GameEditorUI _ui = null!;
    private bool _isDrawn;
    private bool _hasStyle;
    private float _pressTime;
    private Vector2 _startPressPosition;
    private bool _isPressHandled;

    [Inject]
    private readonly Gui _gui = null!;

    [Inject]
    private readonly PlayerInput _input = null!;

    [Inject]
    private readonly Screen _screen = null!;

    [Inject]
    private readonly SceneService _scenes = null!;

    /// <summary>Lets the long press work in a release as well.</summary>
    [Field]
    public bool WorksInRelease { get; private set; }

    [Field]
    public GameEditorSettings Settings { get; private set; } = new();

    public bool IsShown { get; set; }

    /// <summary>The open menu, or none.</summary>
    public IGameEditorMenu? CurrentMenu { get; private set; }

    /// <summary>The height of the panel.</summary>
    public int MenuHeight => Layout.MenuHeight(_screen.Height);

    private PlatformGameEditorSettings Layout => Settings.CurrentPlatformSettings;

    public void RegisterMenu(IGameEditorMenu menu)
    {
        _menus.Add(menu.Name, menu);
        if (menu.ShowInMenuBar)
        {
            _menuBar.Add(menu);
        }
    }

    /// <summary>Opens a menu above the present one, to which <see cref="PopMenu"/> leads back.</summary>
    public void PushMenu(string name)
    {
        if (!_menus.TryGetValue(name, out var menu))
        {
            Log.Warning($"The debug overlay has no menu \"{name}\"");
            return;
        }

        if (CurrentMenu is not null)
        {
            _menuStack.Push(CurrentMenu);
        }

        Open(menu);
    }

    public void PopMenu()
    {
        if (_menuStack.TryPop(out var menu))
        {
            Open(menu);
        }
    }

    /// <summary>Opens a menu from which only the present one is left to go back to.</summary>
    public void StartNewMenuStack(string name)
    {
        _menuStack.Clear();
        PushMenu(name);
    }

    public void ClearMenu()
    {
        _menuStack.Clear();
        Open(null);
    }

    /// <summary>Whether the overlay covers a point, in pixels from the upper left corner of the screen.</summary>
    public bool InGameEditor(float x, float y) =>
        IsShown && (y < Layout.MenuY || (CurrentMenu is not null && x < Layout.MenuWidth + Layout.MenuBarPadding));

    public void Update(float seconds)
    {
        if (Debug.IsDebugBuild || WorksInRelease)
        {
            JudgePress(seconds);
        }

        if (IsShown)
        {
            Draw();
        }
        else if (_isDrawn)
        {
            _gui.Clear();
        }

        _isDrawn = IsShown;
    }

    protected override void OnCreate()
    {
        if (_scenes.Find<GameEditor>() is { } first && first != this)
        {
            Object.Destroy();
            return;
        }

        _ui = new GameEditorUI(_gui, this);
    }

    protected override void OnDeactivate() => _gui.Clear();

    /// <summary>An open menu must not keep the services of a scene that is gone.</summary>
    protected override void OnDestroy() => ClearMenu();

    private void Open(IGameEditorMenu? menu)
    {
        CurrentMenu?.Disable();
        CurrentMenu = null;
        menu?.Enable(_scenes.ContainerOf(Object.Scene));
        CurrentMenu = menu;
    }

    /// <summary>A press is judged once, when it has lasted long enough.</summary>
    private void JudgePress(float seconds)
    {
        var pointer = _input.Primary;
        if (!pointer.IsHeld())
        {
            (_pressTime, _isPressHandled) = (0f, false);
            return;
        }

        if (_pressTime == 0f)
        {
            _startPressPosition = pointer.Position;
        }

        _pressTime += seconds;
        if (!_isPressHandled && _pressTime >= TogglePressTime)
        {
            _isPressHandled = true;
            IsShown ^= Vector2.DistanceSquared(pointer.Position, _startPressPosition) < MaxPressDistanceSquared;
        }
    }

    private void Draw()
    {
        if (!_hasStyle)
        {
            _hasStyle = true;
            RefreshStyle();
        }

        var padding = Layout.MenuBarPadding;
        _gui.Begin();
        _gui.BeginArea(padding, padding, _screen.Width - (2 * padding), Layout.MenuBarHeight);
        _gui.BeginHorizontal(isBox: true);
        foreach (var menu in _menuBar)
        {
            if (_gui.Button(menu.Name, Layout.MenuBarButtonWidth))
            {
                Toggle(menu);
            }
        }

        _gui.EndHorizontal();
        _gui.EndArea();
        if (CurrentMenu is not null)
        {
            _gui.BeginArea(padding, Layout.MenuY, Layout.MenuWidth, MenuHeight);
            _gui.BeginVertical(isBox: true, padding: default(Margins));
            CurrentMenu.DrawEditor(_ui);
            _gui.EndVertical();
            _gui.EndArea();
        }

        _gui.End();
    }

    private void Toggle(IGameEditorMenu menu)
    {
        if (menu == CurrentMenu)
        {
            ClearMenu();
        }
        else
        {
            StartNewMenuStack(menu.Name);
        }
    }

    private void RefreshStyle()
    {
        var skin = _gui.Skin;
        foreach (var style in (GuiStyle[])[skin.Box, skin.Button, skin.Label, skin.TextField, skin.Toggle])
        {
            (style.FontSize, style.WordWrap) = (Layout.FontSize, true);
        }

        skin.Toggle.Padding = new Margins(Layout.ToggleSize, Layout.ToggleSize, Layout.ToggleSize, Layout.ToggleSize);
    }
}
