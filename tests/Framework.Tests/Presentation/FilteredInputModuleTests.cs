/*
 * Checks a filter on pointer input that lets named objects be pressed, withholds presses from
 * others and reports whether a touch was handled. The scene has two buttons, whose PressProbe
 * components write what reaches them to _heard, and the module's two callbacks write to the same
 * string. One comparison therefore covers both the events and their order. Click empties the
 * string first, so its results do not run into each other.
 */
using System.Numerics;
using Autofac;
using Gatehouse.Engine.Input;
using Gatehouse.Engine.Interface.Pointing;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Tests;
using Gatehouse.Framework.Presentation.Menus;
using Xunit;

namespace Gatehouse.Framework.Tests.Presentation;

public sealed class FilteredInputModuleTests : IDisposable
{
    /// <summary>
    /// The points lie 200 to either side of x 640 while the buttons lie 400 units to either side of
    /// the canvas middle, which fits a canvas drawn at half size. Nothing is the gap between them.
    /// </summary>
    private static readonly Vector2 Build = new(440, 360);
    private static readonly Vector2 Other = new(840, 360);
    private static readonly Vector2 Nothing = new(640, 360);

    private readonly TestHost _test = new();
    private readonly FilteredInputModule _module;
    private string _heard = "";

    public FilteredInputModuleTests()
    {
        var scene = _test.Load("""
            {"objects": [
              {"name": "EventSystem", "components": {"FilteredInputModule": {}, "UISystemInstaller": {}}},
              {"name": "Canvas", "component": "Canvas", "children": [
                {"name": "BuildButton", "place": "C -400,0 200x200", "color": "#FFFFFF", "component": "PressProbe"},
                {"name": "OtherButton", "place": "C 400,0 200x200", "color": "#FFFFFF", "component": "PressProbe"}]}]}
            """);
        _module = scene.Services!.Container.Resolve<FilteredInputModule>();
        // These words carry no space after them, unlike those of the probes, so a result that ends
        // in a space had no callback after it.
        _module.OnTouchHandled = () => _heard += "handled";
        _module.OnTouchUnhandled = () => _heard += "unhandled";
        foreach (var probe in scene.Roots[1].GetAllBelow<PressProbe>())
        {
            probe.Heard = word => _heard += word + " ";
        }
    }

    public void Dispose() => _test.Dispose();

    /// <summary>
    /// The last three columns are the results of clicking Build, Other and Nothing. In the third
    /// row OtherButton gets its whole click, but neither callback is told.
    /// </summary>
    public static TheoryData<string?, string[]?, string, string, string> Cases => new()
    {
        { null, null, "down up click handled", "down up click handled", "unhandled" },
        { "BuildButton", null, "down up click handled", "unhandled", "unhandled" },
        { "BuildButton", ["OtherButton"], "down up click handled", "down up click ", "unhandled" },
        { FilteredInputModule.LockAllFilter, null, "unhandled", "unhandled", "unhandled" },
        { "", null, "unhandled", "unhandled", "unhandled" },
    };

    [Theory]
    [MemberData(nameof(Cases))]
    public void Only_the_named_object_can_be_pressed(string? name, string[]? others, string build, string other, string nothing)
    {
        (_module.ClickableObject, _module.ClickableWithoutCallbackObjects) = (name, others);
        Assert.Equal(!string.IsNullOrEmpty(name), _module.IsFilterEnabled);
        Assert.Equal((build, other, nothing), (Click(Build), Click(Other), Click(Nothing)));
    }

    [Fact]
    public void A_press_that_leaves_its_button_is_released_there_without_a_click()
    {
        var input = _test.Host.Container.Resolve<PlayerInput>();
        input.Press(Build);
        _test.Host.RunFrame(0.1f);
        // Move and release fall into the same frame. The button still gets its "up", but no click,
        // and neither callback runs.
        input.Move(Nothing);
        input.Release();
        _test.Host.RunFrame(0.1f);

        Assert.Equal("down up ", _heard);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_press_that_is_withheld_in_the_middle_ends_without_a_click(bool isOverBeforeTheEnd)
    {
        var input = _test.Host.Container.Resolve<PlayerInput>();
        input.Press(Build);
        _test.Host.RunFrame(0.1f);
        _module.Lock();
        // No frame passes between Lock and Unlock, yet the press is still cancelled: a lock ends a
        // running press for good, however short it is.
        if (isOverBeforeTheEnd)
        {
            _module.Unlock();
        }

        input.Release();
        _test.Host.RunFrame(0.1f);

        Assert.Equal("down cancel unhandled", _heard);
    }

    [Fact]
    public void A_click_is_told_also_when_it_opens_a_question_above_the_scene()
    {
        var dispatch = _test.Host.Container.Resolve<PointerDispatch>();
        // Replaces the handler of the first probe, which is the one on BuildButton. Words other
        // than "click" add nothing here.
        _test.Host.Scenes.Find<PressProbe>()!.Heard = word => _heard += word == "click" ? Ask() : "";
        Assert.Equal("asked handled", Click(Build));

        string Ask()
        {
            // A new filter joins the dispatch in the middle of the click, and the first module
            // must still report the touch as handled.
            dispatch.AddFilter(new FilteredInputModule());
            return "asked ";
        }
    }

    private string Click(Vector2 at)
    {
        _heard = "";
        _test.Host.Container.Resolve<PlayerInput>().Click(at);
        _test.Host.Run(0.1);
        return _heard;
    }
}

public sealed class PressProbe : Component, IPointerDown, IPointerUp, IPointerClick
{
    public Action<string> Heard { get; set; } = _ => { };

    public void OnPointerDown(PointerEvent pointer) => Heard("down");

    /// <summary>
    /// CanClick tells a plain release from a press that was withheld, which is how the tests see
    /// the difference between "up" and "cancel".
    /// </summary>
    public void OnPointerUp(PointerEvent pointer) => Heard(pointer.CanClick ? "up" : "cancel");

    public void OnPointerClick(PointerEvent pointer) => Heard("click");
}
