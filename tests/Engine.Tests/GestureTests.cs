/*
 * Feeds presses, moves and wheel turns into PlayerInput and checks which gestures come out of
 * them, above a menu and on it. The constructor loads the menu and lets the gesture events write
 * themselves into one string, so a test compares kind, order and number at once. Input takes
 * effect only when a frame runs, which is why the steps are followed by Frame.
 */
using System.Numerics;
using Autofac;
using Gatehouse.Engine.Input;
using Gatehouse.Engine.Interface.Pointing;
using Xunit;

namespace Gatehouse.Engine.Tests;

public sealed class GestureTests : IDisposable
{
    private readonly TestHost _test = new();
    private readonly PlayerInput _input;
    private readonly Gestures _gestures;
    private string _seen = "";

    public GestureTests()
    {
        // The lower half of the screen is a menu.
        _test.Load("""
            {"objects": [{"name": "Canvas", "component": "Canvas", "children": [{"name": "Menu", "place": "BC 0,0 *x720", "color": "#FFFFFF"}]}]}
            """);
        _input = _test.Host.Container.Resolve<PlayerInput>();
        _gestures = _test.Host.Container.Resolve<Gestures>();
        _gestures.Tapped += at => _seen += $"tap {at.X},{at.Y} ";
        _gestures.SwipeStarted += swipe => _seen += $"start {swipe.Start.X} ";
        _gestures.Swiped += swipe => _seen += $"swipe {swipe.Position.X} by {swipe.Fingers} ";
        _gestures.SwipeEnded += swipe => _seen += $"end {swipe.Position.X} ";
        _gestures.Pinched += way => _seen += $"pinch {way} ";
    }

    public void Dispose() => _test.Dispose();

    /// <summary>
    /// 500 lies above the menu and 200 on it. The later moves are at 500 in both cases, so only the
    /// place of the press decides.
    /// </summary>
    [Theory]
    [InlineData(500, "start 100 swipe 140 by 1 swipe 150 by 1 end 150 ")]
    [InlineData(200, "")]
    public void A_swipe_that_starts_on_a_menu_stays_there(float y, string expected)
    {
        _input.Press(new Vector2(100, y));
        Frame();
        // 5 pixels are too few for a swipe. At 140 it starts, reports the place of the press, 100,
        // and moves in the same frame.
        foreach (var x in new[] { 105, 140, 150 })
        {
            _input.Move(new Vector2(x, 500));
            Frame();
        }

        _input.Release();
        Frame();
        Assert.Equal(expected, _seen);
    }

    [Fact]
    public void A_tap_is_short_and_still()
    {
        _input.Click(new Vector2(10, 600));
        Frame();
        // This click lies on the menu, and the next press is held for 0.6 seconds, so neither is a
        // tap.
        _input.Click(new Vector2(10, 100));
        Frame();
        _input.Press(new Vector2(20, 600), 1);
        Frame(0.3f);
        Frame(0.3f);
        _input.Release(1);
        Frame();
        Assert.Equal("tap 10,600 ", _seen);

        _gestures.RespectsInterface = false;
        _input.Click(new Vector2(10, 100));
        Frame();
        Frame();
        Assert.Equal("tap 10,600 tap 10,100 ", _seen);
    }

    [Fact]
    public void A_mouse_takes_its_time_for_a_click()
    {
        // Without a finger's number the press is the mouse's, which may be held for 2 seconds
        // where a finger's 0.6 were too long.
        _input.Press(new Vector2(10, 600));
        Frame();
        Frame(2);
        _input.Release();
        Frame();
        Assert.Equal("tap 10,600 ", _seen);
    }

    [Fact]
    public void Two_fingers_and_the_wheel_pinch()
    {
        _input.Press(new Vector2(100, 500), 0);
        _input.Press(new Vector2(300, 500), 1);
        Frame();
        // The fingers were 200 apart and are now 192, hence one pinch of -8, and no swipe or tap
        // besides.
        _input.Move(new Vector2(104, 500), 0);
        _input.Move(new Vector2(296, 500), 1);
        Frame();
        _input.Release(0);
        _input.Release(1);
        Frame();
        Assert.Equal("pinch -8 ", _seen);

        _seen = "";
        _input.Move(new Vector2(100, 500));
        _input.Turn(new Vector2(0, -1));
        Frame();
        // Over the menu the wheel doesn't count, or a second pinch would follow.
        _input.Move(new Vector2(100, 100));
        _input.Turn(new Vector2(0, 1));
        Frame();
        Assert.Equal("pinch -750 ", _seen);
    }

    private void Frame(float seconds = 0.02f) => _test.Host.RunFrame(seconds);
}
