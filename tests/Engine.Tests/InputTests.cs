/*
 * Checks how PlayerInput turns what happens at any moment into a state that holds for a whole
 * frame. The tests send presses, text and turns of the wheel, run frames on the test host and read
 * the state after them. The last test hands the same input to a TextEditing, which has to follow
 * it after each frame, as typed text is gone in the next one.
 */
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

        // A third click would come too late to be meant. A hand that stays is waited for.
        _input.Click(new Vector2(50, 10));
        _input.Press(new Vector2(60, 10));

        // Two clicks are four changes and the last press is the fifth, one for each frame, so the
        // sixth frame shows only the position. The click at 50 leaves no trace, and the step from
        // 30 to 60 counts as 30.
        var seen = "";
        for (var frame = 0; frame < 6; frame++)
        {
            _test.Host.RunFrame(0.1f);
            seen += (mouse.WasPressed() ? "down " : "") + (mouse.WasReleased() ? "up " : "") + $"{mouse.Position.X} by {mouse.Delta.X}, ";
        }

        Assert.Equal("down 10 by 0, up 10 by 0, down 30 by 20, up 30 by 0, down 60 by 30, 60 by 0, ", seen);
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

    [Fact]
    public void A_key_struck_twice_in_a_frame_counts_twice()
    {
        for (var stroke = 0; stroke < 2; stroke++)
        {
            _input.Press(Key.Backspace);
            _input.Release(Key.Backspace);
        }

        // Which frames bring the strokes is left open. Three are run, so that one stroke too many
        // would show as well.
        var strokes = 0;
        for (var frame = 0; frame < 3; frame++)
        {
            _test.Host.RunFrame(0.1f);
            strokes += _input.WasTyped(Key.Backspace) ? 1 : 0;
        }

        Assert.Equal(2, strokes);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_window_that_the_player_leaves_lets_go_of_what_he_held(bool minimises)
    {
        _input.Press(new Vector2(5, 5));
        _input.Press(Key.Left);
        _test.Host.RunFrame(0.1f);
        // The test itself releases nothing: being minimised or losing the focus has to do it for
        // both pointer and key.
        if (minimises)
        {
            _test.Host.StayMinimised(1);
        }
        else
        {
            _test.Host.SetFocus(false);
        }

        _test.Host.RunFrame(0.1f);
        Assert.Equal((false, false), (_input.Primary.IsHeld(), _input.IsHeld(Key.Left)));
    }

    [Fact]
    public void A_letter_of_several_characters_is_typed_passed_and_deleted_as_one()
    {
        var editing = new TextEditing { MaximumLength = 5 };
        // "a😀b" has 1 + 2 + 1 = 4 characters. The second 😀 would make 6 where 5 are allowed, so it
        // is left out whole and not halved.
        Type("a😀b😀");
        Assert.Equal(("a😀b", 4), (editing.Text, editing.Caret));
        Strike(Key.Left);
        // From 4 the caret goes to 3 and then to 1, past both characters of 😀.
        Strike(Key.Left);
        Assert.Equal(1, editing.Caret);
        Strike(Key.Delete);
        Assert.Equal("ab", editing.Text);
        Type("😀");
        Strike(Key.Backspace);
        Assert.Equal(("ab", 1), (editing.Text, editing.Caret));
        // The family has 8 characters and a thumb with its skin colour 4. So 2 + 8 + 4 = 14 fit
        // into 17, and the second thumb would make 18.
        editing.MaximumLength = 17;
        Type("👨‍👩‍👧👍🏽👍🏽");
        Assert.Equal("a👨‍👩‍👧👍🏽b", editing.Text);
        Strike(Key.Backspace);
        Strike(Key.Backspace);
        Assert.Equal(("ab", 1), (editing.Text, editing.Caret));

        void Type(string text)
        {
            _input.Type(text);
            Follow();
        }

        void Strike(Key key)
        {
            _input.Press(key);
            _input.Release(key);
            Follow();
        }

        void Follow()
        {
            _test.Host.RunFrame(0.1f);
            editing.Follow(_input);
        }
    }
}
