/*
 * Tests the immediate interface, whose parts are described anew in each update, by clicking and
 * typing at the scene objects that come of it. The probe's Update calls Gui and keeps the answers
 * in its properties, where the tests read them. Clicks go through PlayerInput to the middle of a
 * part found by name in the scene "Gui", so time must have passed in the host before anything can
 * be found.
 */
using System.Numerics;
using Autofac;
using Gatehouse.Engine.Input;
using Gatehouse.Engine.Interface;
using Gatehouse.Engine.Interface.Immediate;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Wiring;
using Xunit;

namespace Gatehouse.Engine.Tests;

public sealed class GuiTests : IDisposable
{
    private readonly TestHost _test = new();
    private readonly GuiProbe _probe;
    private readonly PlayerInput _input;

    public GuiTests()
    {
        _probe = _test.Load("""{"objects": [{"name": "Overlay", "component": "GuiProbe"}]}""").Roots[0].Get<GuiProbe>()!;
        _input = _test.Host.Container.Resolve<PlayerInput>();
        _test.Host.Run(0.1);
    }

    public void Dispose() => _test.Dispose();

    [Fact]
    public void A_button_answers_once_for_each_click()
    {
        Click("button");
        Assert.Equal((1, true), (_probe.Clicks, _probe.IsOn));
        _test.Host.Run(0.2);
        Assert.Equal(1, _probe.Clicks);

        // The toggle is given IsOn and returns the new value, so this click turns the true that
        // the button set into false. The label that then joins the parts must not cost the button
        // its next click.
        Click("Toggle");
        Assert.False(_probe.IsOn);
        _probe.ShowsMore = true;
        _test.Host.Run(0.1);
        Click("button");
        Assert.Equal(2, _probe.Clicks);
    }

    [Fact]
    public void A_text_field_keeps_the_focus_while_its_text_is_made_anew()
    {
        Click("field");
        // Starts from "7": 4 makes "74", the probe cuts "74x" back to "74", and 2 makes "742".
        // There is only one click before, so a lost focus would lose letters.
        foreach (var letter in "4x2")
        {
            _input.Type(letter.ToString());
            _test.Host.RunFrame(0.02f);
            _test.Host.RunFrame(0.02f);
        }

        Assert.Equal("742", _probe.Number);
    }

    [Fact]
    public void A_slider_follows_the_pointer_and_areas_count_from_the_upper_left()
    {
        var slider = Find("Slider").Get<Rectangle>()!;
        // The slider's left edge lies at the 5 that the probe gives to BeginArea.
        Assert.Equal(5f, slider.OnScreen(new Vector2(slider.Area.Left, 0)).X, 0.01f);

        Click("Slider");
        // Half of the way from 0 to 10.
        Assert.Equal(5f, _probe.Amount, 0.1f);
    }

    private SceneObject Find(string name) =>
        _test.Host.Scenes.FindByName("Gui")!.SelfAndBelow().First(part => part.Name == name);

    private void Click(string name)
    {
        var rectangle = Find(name).Get<Rectangle>()!;
        _input.Click(rectangle.MiddleOnScreen);
        _test.Host.Run(0.1);
    }
}

public sealed class GuiProbe : Component, IUpdated
{
    [Inject]
    private readonly Gui _gui = null!;

    public int Clicks { get; private set; }

    public bool IsOn { get; private set; }

    public bool ShowsMore { get; set; }

    public string Number { get; private set; } = "7";

    public float Amount { get; private set; }

    public void Update(float seconds)
    {
        _gui.Begin();
        _gui.BeginArea(5, 45, 250, 600);
        _gui.BeginHorizontal(isBox: true);
        if (_gui.Button("Echo"))
        {
            Clicks++;
            IsOn = true;
        }

        IsOn = _gui.Toggle(IsOn);
        _gui.EndHorizontal();
        if (ShowsMore)
        {
            _gui.Label("More");
        }

        // Only digits count, as in a field for numbers.
        Number = string.Concat(_gui.TextField(Number).Where(char.IsAsciiDigit));
        Amount = _gui.HorizontalSlider(Amount, 0, 10);
        _gui.EndArea();
        _gui.End();
    }
}
