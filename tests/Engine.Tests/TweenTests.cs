/*
 * Checks tweens and sequences by letting them turn a Dial or move a scene object while a headless
 * host runs its frames. Turn and Call build the usual parts, _calls keeps the order in which
 * callbacks came, and _test.Errors holds what went wrong. Values in mid-flight are compared with a
 * tolerance or a range, as frames need not fall exactly on the moment asked for.
 */
using System.Numerics;
using Gatehouse.Engine.Hosts;
using Gatehouse.Engine.Tweens;
using Gatehouse.Engine.Waiting;
using Xunit;

namespace Gatehouse.Engine.Tests;

public sealed class TweenTests : IDisposable
{
    private readonly TestHost _test = new();
    private readonly List<string> _calls = [];
    private readonly Dial _dial = new();

    public void Dispose() => _test.Dispose();

    [Fact]
    public void A_sequence_starts_at_the_next_update_and_plays_its_parts_in_order()
    {
        // The turn and the joined call start at 0, the pause lasts from 0.5 to 0.75, and the last
        // turn takes no time. The turn reads its start value after the first call has set 2, so at
        // 0.25 the dial is at 2 + (6 - 2) / 2 = 4. The two calls at the same moment keep the order
        // in which they were added.
        new Sequence()
            .Call(() => _dial.Value = 2)
            .Append(Turn(6, 0.5f).With(Ease.Linear))
            .Join(Call("joined"))
            .Interval(0.25)
            .Call(() => _calls.Add("after the pause"))
            .CallAt(0.25, () => _calls.Add($"at a quarter: {_dial.Value:0.0}"))
            .CallAt(0.25, () => _calls.Add("second at a quarter"))
            .Append(Turn(0, 0));

        Assert.Equal(0, _dial.Value);
        _test.Host.Run(0.25);
        Assert.Equal(4, _dial.Value, 0.1);
        Assert.Equal(["joined", "at a quarter: 4.0", "second at a quarter"], _calls);
        // 0.65 seconds are over: the turn has ended, but the pause has not. The next run passes
        // 0.75.
        _test.Host.Run(0.4);
        Assert.Equal((6, 3), (_dial.Value, _calls.Count));
        _test.Host.Run(0.12);
        Assert.Equal((0, "after the pause"), (_dial.Value, _calls[^1]));
    }

    [Fact]
    public void Start_values_are_read_at_the_start_but_from_tweens_begin_at_once()
    {
        Turn(8, 1).With(Ease.Linear);
        // Set before the first update, 4 becomes the start value, and half the way from 4 to 8 is
        // 6.
        _dial.Value = 4;
        _test.Host.Run(0.5);
        Assert.Equal(6, _dial.Value, 0.1);

        Tween.KillAll(_dial);
        Turn(1, 1).From();
        Assert.Equal(1, _dial.Value);
        _test.Host.Run(0.5);
        // The first tween is only half over here. The dial must still end near 6, where the first
        // was going, and not at the value in between that the second one finds.
        Turn(1, 1).From();
        Assert.Equal(1, _dial.Value);
        _test.Host.Run(1.1);
        Assert.Equal(6, _dial.Value, 0.1);
    }

    [Fact]
    public void What_starts_in_a_call_plays_from_the_next_update_on()
    {
        // The first frame plays the outer call, which only creates the inner sequence. That one
        // has its first update in the second frame.
        new Sequence().Call(() => new Sequence().Call(() => _calls.Add("inner")));
        _test.Host.RunFrame(0.1f);
        Assert.Empty(_calls);
        _test.Host.RunFrame(0.1f);
        Assert.Equal(["inner"], _calls);
    }

    [Fact]
    public void Completing_makes_the_calls_that_are_left_and_killing_does_not()
    {
        // The call lies in a nested sequence and the end in the outer one, so completing has to
        // reach through both levels, the inner one first.
        Sequence Build(string name) => new Sequence()
            .Append(new Sequence().Append(Turn(5, 1)).Call(() => _calls.Add(name)))
            .Then(() => _calls.Add(name + " done"));

        var killed = Build("killed");
        _test.Host.Run(0.5);
        killed.Kill();
        var stopped = _dial.Value;
        _test.Host.Run(1);
        Assert.Equal(stopped, _dial.Value);
        Assert.InRange(stopped, 0.1f, 4.9f);

        // No frame has run since it was built: Complete alone sets the end value and makes both
        // calls.
        Build("completed").Complete();
        Assert.Equal(5, _dial.Value);
        Assert.Equal(["completed", "completed done"], _calls);
    }

    [Fact]
    public void Repeated_ones_start_again_from_their_start_values_or_turn_back()
    {
        // A round lasts one second. At 0.9 it is in its pause at 1, and at 2.25 it is a quarter
        // second into the third round, again half way from 0 to 1.
        var border = new Sequence().Append(Turn(1, 0.5f).With(Ease.Linear)).Interval(0.5).Repeat();
        _test.Host.Run(0.9);
        Assert.Equal(1, _dial.Value);
        _test.Host.Run(1.35);
        Assert.Equal(0.5, _dial.Value, 0.1);
        border.Complete();
        Assert.Equal((1, false), (_dial.Value, border.IsPlaying));

        var once = new Sequence();
        // The sequence completes itself from its own call. If it went on repeating, the dial would
        // be on its way from 1 to 3 again at 0.9.
        once.Append(Turn(3, 0.5f)).Call(() => once.Complete()).Repeat();
        _test.Host.Run(0.9);
        Assert.Equal(3, _dial.Value);

        _dial.Value = 0;
        var dot = new Dial();
        // There and back takes two ways of 0.5 seconds, and the dot waits for both. At 0.75 the
        // dial is half way back, and at 1.25 it rests at 0 while the dot is under way.
        new Sequence()
            .Append(Turn(1, 0.5f).With(Ease.Linear).ThereAndBack(2))
            .Append(Tween.To(dot, d => d.Value, (d, v) => d.Value = v, 1, 0.5f));
        _test.Host.Run(0.75);
        Assert.Equal(0.5, _dial.Value, 0.1);
        _test.Host.Run(0.5);
        Assert.Equal(0, _dial.Value);
        Assert.InRange(dot.Value, 0.1f, 0.9f);
    }

    [Fact]
    public void More_can_be_added_to_a_cycle_that_plays()
    {
        var cycle = new Sequence().Call(() => _calls.Add("a")).Interval(1).Repeat();
        _test.Host.Run(0.5);
        // Added in mid-round, the new parts lengthen the round to two seconds: "a" at 0, "b" at 1,
        // "a" at 2. The test stops at 2.6, before the next "b".
        cycle.Call(() => _calls.Add("b")).Interval(1);
        _test.Host.Run(2.1);
        Assert.Equal(["a", "b", "a"], _calls);

        var growing = new Sequence();
        // The call is the last part when it is made, so the sequence must look for new parts
        // before it ends. The turn starts at 0.5 and is half way to 4 at 1.
        growing.Interval(0.5).Call(() => growing.Append(Turn(4, 1).With(Ease.Linear)));
        _test.Host.Run(1);
        Assert.Equal(2, _dial.Value, 0.1);
    }

    [Fact]
    public void A_tween_ends_with_its_target_and_an_endless_sequence_with_all_of_them()
    {
        var scene = _test.Load("""{"objects": [{"name": "Box"}]}""");
        var box = scene.Roots[0];
        var move = box.MoveTo(Vector3.One, 1);
        // An endless sequence has no end of its own. It stops because the box, the only target in
        // it, is destroyed.
        var cycle = new Sequence().Append(box.ScaleTo(2, 0.1f).With(Ease.OutBack)).Repeat();
        _test.Host.Run(0.5);
        box.Destroy();
        var left = box.Position;
        _test.Host.Run(0.5);
        Assert.Equal(left, box.Position);
        Assert.False(move.IsPlaying || cycle.IsPlaying);
    }

    [Fact]
    public void The_end_of_a_tween_can_be_awaited()
    {
        // The name is noted only if the wait ends normally. For a killed tween nothing after the
        // await runs, and no error is reported.
        async Task Follow(Tween tween, string name)
        {
            await tween.Completion(_test.Host.Scenes.Active!);
            _calls.Add(name);
        }

        _test.Load("""{"objects": []}""");
        var killed = Turn(1, 5);
        Follow(Turn(1, 0.5f), "over").Forget();
        Follow(killed, "killed").Forget();
        _test.Host.Run(0.4);
        Assert.Empty(_calls);
        killed.Kill();
        _test.Host.Run(0.2);
        Assert.Equal(["over"], _calls);
        Assert.Empty(_test.Errors);
    }

    [Fact]
    public void An_error_in_one_call_keeps_nothing_else_from_playing()
    {
        new Sequence().Call(() => throw new InvalidOperationException("broken")).Call(() => _calls.Add("next"));
        // The setter would fail in each frame of the half second, but there are only two errors in
        // all: one for the call and one for this tween.
        Tween.To(_dial, d => d.Value, (_, _) => throw new InvalidOperationException("stuck"), 1, 1);
        _test.Host.Run(0.5);
        Assert.Equal(["next"], _calls);
        Assert.Equal(2, _test.Errors.Count);
    }

    /// <summary>
    /// Each In shape is its Out shape turned round, In(t) = 1 - Out(1 - t), so the pairs add up to
    /// 1 at half time. The Back shapes leave the range from 0 to 1 on purpose: 1.0875 and -0.0875.
    /// </summary>
    [Theory]
    [InlineData(Ease.OutQuad, 0.5f, 0.75f)]
    [InlineData(Ease.InQuad, 0.5f, 0.25f)]
    [InlineData(Ease.OutBack, 0.5f, 1.0875f)]
    [InlineData(Ease.InBack, 0.5f, -0.0875f)]
    [InlineData(Ease.OutBounce, 0.5f, 0.7656f)]
    [InlineData(Ease.InBounce, 0.5f, 0.2344f)]
    public void Eases_have_their_shape(Ease ease, float time, float way)
    {
        Assert.Equal(way, ease.At(time), 0.001f);
        Assert.Equal((0f, 1f), (MathF.Round(ease.At(0), 5), MathF.Round(ease.At(1), 5)));
    }

    [Fact]
    public void A_flash_of_two_goes_there_and_back()
    {
        // The second argument counts the ways. With 2 the top is at half time and 0.75 is half way
        // back; with 1 it ends at the top.
        Assert.Equal([0f, 0.5f, 1f, 0.5f, 0f], new[] { 0f, 0.25f, 0.5f, 0.75f, 1f }.Select(time => Ease.Flash.At(time, 2)));
        Assert.Equal(1f, Ease.Flash.At(1, 1));
    }

    [Fact]
    public void Playing_allocates_nothing()
    {
        Turn(1, 100).With(Ease.OutBack);
        new Sequence().Append(Turn(3, 0.1f)).Interval(0.1).Repeat();
        // This second lets first-time work and several rounds of the sequence pass before
        // counting. Afterwards only the player runs, without the host, on the thread whose bytes
        // are counted.
        _test.Host.Run(1);
        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < 60; i++)
        {
            TweenPlayer.Current.Run(HeadlessHost.FrameTime);
        }

        Assert.Equal(before, GC.GetAllocatedBytesForCurrentThread());
    }

    /// <summary>
    /// The dial is handed over as the target instead of being captured, and KillAll finds the tween
    /// by it.
    /// </summary>
    private ValueTween Turn(float end, float seconds) => Tween.To(_dial, d => d.Value, (d, v) => d.Value = v, end, seconds);

    private Sequence Call(string name) => new Sequence().Call(() => _calls.Add(name));

    private sealed class Dial
    {
        public float Value { get; set; }
    }
}
