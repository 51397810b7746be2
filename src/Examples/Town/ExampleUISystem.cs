using System.Numerics;
using Gatehouse.Engine.Input;
using Gatehouse.Engine.Interface;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Waiting;
using Gatehouse.Engine.Wiring;
using Gatehouse.Framework.Presentation.Menus;

namespace Gatehouse.Examples.Town;

/// <summary>
/// The example game's screens: every prefab in their folder is one, and has a button with its icon and title. One at a time
/// lies over the navigation menu.
/// </summary>
public sealed class ExampleUISystem : UISystem
{
    /// <summary>The screens in this folder are reached from the navigation menu, all others from the bar.</summary>
    private const string NavigationFolder = "Navigation/";

    private const float Swiftness = 8;

    private readonly List<Menu> _screens = [];

    /// <summary>The screen that comes as soon as the present one has gone.</summary>
    private Menu? _next;

    /// <summary>Where the prefabs of the screens lie.</summary>
    [Field]
    private readonly string _screensFolder = "";

    [Field]
    private readonly SceneObject _screensPlace = null!;

    [Field]
    private readonly ExampleNavigationMenu _navigationMenu = null!;

    /// <summary>Copied for each screen that the navigation menu leads to.</summary>
    [Field]
    private readonly SceneObject _navigationButton = null!;

    /// <summary>Copied for each screen that the bar leads to.</summary>
    [Field]
    private readonly SceneObject _barButton = null!;

    /// <summary>Where the town is seen. It grows and shrinks between the two places below.</summary>
    [Field]
    private readonly Rectangle _sight = null!;

    [Field]
    private readonly Rectangle _sightAlone = null!;

    [Field]
    private readonly Rectangle _sightBesideScreen = null!;

    [Inject]
    private readonly SceneService _scenes = null!;

    [Inject]
    private readonly SceneFiles _files = null!;

    [Inject]
    private readonly Templates _templates = null!;

    [Inject]
    private readonly PlayerInput _playerInput = null!;

    /// <summary>Opens a screen in place of the one that is open. The navigation menu lies below all of them.</summary>
    public async Task Open(Menu screen)
    {
        while (TopMostMenu is { } top && top != _navigationMenu && top != screen)
        {
            if (IsMoving(top))
            {
                return;
            }

            _next = screen;
            await HideMenu(top).Completion(this);
            _next = null;
        }

        ShowMenu(screen);
    }

    /// <summary>Closes the screen that is open; none is when only the navigation menu is left.</summary>
    public bool CloseScreen()
    {
        if (TopMostMenu is not { } top || top == _navigationMenu)
        {
            return false;
        }

        if (!IsMoving(top))
        {
            HideMenu(top);
        }

        return true;
    }

    // The scene itself leaves room at the top.
    protected override void AdjustForNotch()
    {
    }

    protected override void InitializeInternal()
    {
        Add(_navigationMenu, _barButton);
        foreach (var prefab in _files.PrefabNames.Where(name => name.StartsWith(_screensFolder, StringComparison.Ordinal)))
        {
            var screen = _scenes.Instantiate(_templates.Find(prefab)!, _screensPlace);
            screen.Name = Path.GetFileName(prefab);
            Add(screen.Get<Menu>()!, prefab[_screensFolder.Length..].StartsWith(NavigationFolder, StringComparison.Ordinal) ? _navigationButton : _barButton);
        }

        (_navigationButton.Active, _barButton.Active) = (false, false);
        ShowMenu(_navigationMenu);
    }

    protected override void DisposeInternal() => _screens.ForEach(screen => screen.Dispose());

    /// <summary>A screen that was never open is not told that its scene ends.</summary>
    protected override void OnDestroy() => Dispose();

    protected override void TickInternal(float deltaTime)
    {
        if (_playerInput.WasPressed(Key.Digit1))
        {
            ShowMenu(_navigationMenu);
        }

        var room = (_next ?? TopMostMenu) == _navigationMenu ? _sightAlone : _sightBesideScreen;
        _sight.SizeDelta = Vector2.Lerp(_sight.SizeDelta, room.Size, MathF.Min(1, Swiftness * deltaTime));
    }

    private void Add(Menu screen, SceneObject template)
    {
        var (icon, title) = (screen.Object.Find("Content/TitleIcon")!, screen.Object.Find("Content/TitleLabel")!);
        _screens.Add(screen);
        screen.Initialize();
        screen.HideInstantly();

        var button = _scenes.Instantiate(template, template.Parent);
        button.Name = $"{screen.Object.Name}Button";
        button.Active = true;
        button.Find("Content/Icon")!.Get<Image>()!.Sprite = icon.Get<Image>()!.Sprite;
        button.Find("Content/Caption")!.Get<Label>()!.Text = title.Get<Label>()!.Text;
        button.Get<Button>()!.Clicked += () => Open(screen).Forget();
    }
}
