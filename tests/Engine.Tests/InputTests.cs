using System.Numerics;
using Autofac;
using Gatehouse.Engine.Input;
using Xunit;

namespace Gatehouse.Engine.Tests;

public sealed class InputTests : IDisposable
{
    private readonly TestHost _test = new();
    private readonly PlayerInput _input;

    public InputTests() => _input = _test.Host.Container.Resolve<PlayerInput>();

    public void Dispose() => _test.Dispose();

    [Fact]
    public void Quick_changes_wait_for_their_own_frame()
    {
        var mouse = _input.Primary;
        _input.Click(new Vector2(10, 10));
        _input.Click(new Vector2(30, 10));

        _test.Host.RunFrame(0.1f);
        Assert.Equal((true, true, false, new Vector2(10, 10)), (mouse.WasPressed(), mouse.WasReleased(), mouse.IsHeld(), mouse.Position));
        _test.Host.RunFrame(0.1f);
        Assert.Equal((true, new Vector2(30, 10), new Vector2(20, 0)), (mouse.WasPressed(), mouse.Position, mouse.Delta));
        _test.Host.RunFrame(0.1f);
        Assert.Equal((false, Vector2.Zero), (mouse.WasPressed(), mouse.Delta));
    }

    [Fact]
    public void A_finger_is_there_until_the_frame_in_which_it_lifts()
    {
        _input.Press(new Vector2(5, 5), pointer: 0);
        _test.Host.RunFrame(0.1f);
        Assert.True(_input.Primary.IsTouch);
        _input.Release(pointer: 0);
        _test.Host.RunFrame(0.1f);
        Assert.True(_input.Primary.WasReleased());
        _test.Host.RunFrame(0.1f);
        Assert.False(_input.Primary.IsTouch);
    }

    [Fact]
    public void Keys_and_text_count_for_one_frame()
    {
        _input.Press(Key.Escape);
        _input.Release(Key.Escape);
        _input.Type("ab");
        _input.Type("c");
        _input.Turn(new Vector2(0, 1));
        _test.Host.RunFrame(0.1f);
        Assert.Equal((true, false, "abc", 1f), (_input.WasPressed(Key.Escape), _input.IsHeld(Key.Escape), _input.TypedText, _input.Wheel.Y));
        _test.Host.RunFrame(0.1f);
        Assert.Equal((false, "", 0f), (_input.WasPressed(Key.Escape), _input.TypedText, _input.Wheel.Y));
    }
}
