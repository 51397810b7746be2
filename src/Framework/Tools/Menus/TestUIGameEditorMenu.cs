/*
 * Tries out the overlay's controls on private fields, and names the current scene controller. The
 * controls for values take the present value and return the new one, so DrawEditor has to write
 * each result back to its field, which carries it to the next frame. The first menu opens the
 * second by MenuName, and the second has a button that leads back.
 */
using System.Numerics;
using Autofac;
using Gatehouse.Framework.Startup;

namespace Gatehouse.Framework.Tools.Menus;

/// <summary>Shows every control of the debug overlay at work, and the way to another menu.</summary>
public sealed class TestUIGameEditorMenu : IGameEditorMenu
{
    private const int RoomForHead = 100;

    private static readonly string[] Values = ["Value1", "Value2", "Value3"];

    private Kernel? _kernel;
    private Vector2 _scrolled;
    /// <summary>
    /// What is entered in the controls survives closing the menu, since Enable resets only the
    /// scroll position and the open flags.
    /// </summary>
    private bool _toggle;
    private int _int;
    private float _float;
    private string _text = "";
    private int _pick;
    private bool _isPickOpen;
    private string _pickedName = Values[0];
    private bool _isPickedNameOpen;
    private bool _isCollapsibleOpen;

    public string Name => "TestUI";

    public bool ShowInMenuBar => true;

    public void Enable(ILifetimeScope services)
    {
        // The kernel may be missing from the services; the label for the scene is then left blank,
        // as it is when there is no current scene.
        _kernel = services.ResolveOptional<Kernel>();
        (_scrolled, _isPickOpen, _isPickedNameOpen, _isCollapsibleOpen) = (Vector2.Zero, false, false, false);
    }

    public void Disable() => _kernel = null;

    public void DrawEditor(GameEditorUI ui)
    {
        ui.Gui.Box("Current SceneController");
        ui.Gui.Label(_kernel?.CurrentScene?.SceneControllerName ?? "");
        ui.Gui.Box("Test Settings");
        _scrolled = ui.BeginScrollView(_scrolled, RoomForHead);
        if (ui.Gui.Button(TestUIGameEditorMenu2.MenuName))
        {
            // Drawing goes on after this call, so the groups opened here still get closed, and
            // nothing below needs the kernel.
            ui.Editor.PushMenu(TestUIGameEditorMenu2.MenuName);
        }

        ui.Gui.BeginVertical(isBox: true);
        _toggle = ui.Toggle("Toggle", _toggle);
        ui.SeparatorThin();
        _int = ui.IntField("IntField", _int);
        ui.SeparatorMedium();
        _float = ui.FloatField("FloatField", _float);
        ui.SeparatorWide();
        _text = ui.TextField("TextField", _text);
        ui.Gui.EndVertical();
        _isCollapsibleOpen = ui.StartCollapse("Collapsible", _isCollapsibleOpen);
        if (_isCollapsibleOpen)
        {
            // Both pickers offer the same list, one holding its choice as a number, the other as
            // the text itself. Each needs its own open flag, or opening one would open the other.
            _pick = ui.ListPicker("ListPickerInt", _pick, Values, ref _isPickOpen);
            _pickedName = ui.ListPicker("ListPickerStr", _pickedName, Values, ref _isPickedNameOpen);
        }

        ui.EndCollapse();
        ui.Gui.EndScrollView();
    }
}

/// <summary>Is reached from the first menu, and leads back there.</summary>
public sealed class TestUIGameEditorMenu2 : IGameEditorMenu
{
    public const string MenuName = "TestUI2";

    private const int RoomForHead = 100;

    private Vector2 _scrolled;
    private string _text = "";

    public string Name => MenuName;

    public bool ShowInMenuBar => false;

    public void Enable(ILifetimeScope services) => _scrolled = Vector2.Zero;

    /// <summary>
    /// Nothing to let go of, as Enable keeps nothing from the services.
    /// </summary>
    public void Disable()
    {
    }

    public void DrawEditor(GameEditorUI ui)
    {
        ui.Gui.Box("Test Settings 2");
        _scrolled = ui.BeginScrollView(_scrolled, RoomForHead);
        _text = ui.TextField("IntField", _text);
        ui.BackButton();
        ui.Gui.EndScrollView();
    }
}
