/*
 * Writes small animation scripts into the test's content, lets an Animator play them and checks
 * which clip is on and where its objects stand. Most tests go through Load, which builds a parent
 * with a Listener, a door at (5, 0, 0) with the Animator, and a leaf below it. Time passes only
 * when a test runs the host, so what is asserted right after a call has to be true without a frame
 * in between. The last test reads the game's own animation files instead.
 */
using System.Numerics;
using Gatehouse.Engine.Drawing.Animation;
using Gatehouse.Engine.Files;
using Gatehouse.Engine.Scenes;
using Xunit;

namespace Gatehouse.Engine.Tests;

public sealed class AnimationTests : IDisposable
{
    private readonly TestHost _test = new();

    public void Dispose() => _test.Dispose();

    [Fact]
    public void Parameters_triggers_and_names_lead_from_clip_to_clip()
    {
        // The first "when" that holds wins, so the rule with speed stands above the plain one; the
        // other way round, run would never be reached.
        var animator = Load("""
            when isMoving speed 2 play run
            when isMoving play walk
            else play stand
            on goToIdle rest
            on Exit play drive
            clip stand 1 loop
            clip walk 1 loop
            clip run 1 loop
            clip sit 1 loop
            clip drive 0.5 then gone informs
            clip gone 0.1 hold
            clip nod 0.5
            """);
        Assert.Equal("stand", animator.StateName);
        animator.SetBool("isMoving", true);
        Assert.Equal("walk", animator.StateName);
        animator.SetInteger("speed", 2);
        Assert.Equal("run", animator.StateName);

        // A clip played by hand outranks the rules: neither the changed parameter nor three rounds
        // of the loop end it. Only the trigger with "rest" gives the choice back to the rules.
        animator.Play("sit");
        animator.SetBool("isMoving", false);
        _test.Host.Run(3);
        Assert.Equal("sit", animator.StateName);
        animator.SetTrigger("goToIdle");
        Assert.Equal("stand", animator.StateName);

        animator.Play("nod");
        Assert.Equal("nod", animator.StateName);
        // "nod" lasts 0.5 seconds and names nothing to follow, so after 0.6 the rules choose
        // again.
        _test.Host.Run(0.6);
        Assert.Equal("stand", animator.StateName);

        animator.SetTrigger("Exit");
        Assert.Equal("drive", animator.StateName);
        // "drive" ends after 0.5 seconds and "gone" after 0.1 more, where "hold" keeps it.
        _test.Host.Run(1);
        Assert.Equal("gone", animator.StateName);
        // The listener adds the state's name at each call, so this one word proves a single call,
        // made when the state was already "gone".
        Assert.Equal("gone", animator.Object.Parent!.Get<Listener>()!.Heard);
        animator.Play("sitt");
        // Single also proves that nothing before the misspelt name logged an error.
        Assert.Contains("Did you mean \"sit\"?", Assert.Single(_test.Errors));
    }

    [Fact]
    public void Clips_move_objects_smoothly_and_leave_them_where_they_were()
    {
        // The dot stands for the object with the Animator, here the door, and its moves are added
        // to the place where it stood.
        var animator = Load("""
            clip Open 1 hold
              Leaf turn 0: 0 0 0, 1: 0 90 0
              . move 0: 0 0 0, 0.5: 0 2 0
            clip Shake 1 loop
              Leaf turn 0: 0 10 0, 0.5: 0 -10 0
            clip Spin 4 loop
              Leaf turn 0: 0 0 0, 2: 0 180 0, 4: 0 360 0
            """);
        var (door, leaf) = (animator.Object, animator.Object.Find("Leaf")!);

        animator.Play("Open");
        _test.Host.Run(0.5);
        // Half the time gives about half of the 90 degrees; the range leaves room for the shape of
        // the curve.
        Assert.InRange(Angles.FromRotation(leaf.Rotation).Y, 40, 50);
        _test.Host.Run(1);
        // After 1.5 seconds the clip of 1 second is over and held at its last keys: the leaf at 90
        // degrees, the door at (5, 0, 0) plus (0, 2, 0).
        Assert.Equal(90, Angles.FromRotation(leaf.Rotation).Y, 1f);
        Assert.Equal(new Vector3(5, 2, 0), door.Position);

        animator.Play("Shake");
        // "Shake" doesn't touch the door, so the door has to be back at once, without a frame, and
        // the leaf stands at the new clip's first key.
        Assert.Equal(new Vector3(5, 0, 0), door.Position);
        Assert.Equal(10, Angles.FromRotation(leaf.Rotation).Y, 1f);

        animator.Play("Spin");
        _test.Host.Run(4.2);
        // 4.2 seconds are 0.2 into the second round, and at 90 degrees a second that makes 18. A
        // turn that slowed down at the seam would fall short.
        Assert.Equal(18, Angles.FromRotation(leaf.Rotation).Y, 2f);
    }

    [Theory]
    [InlineData("hold")]
    [InlineData("loop")]
    public void The_other_side_does_the_same_in_a_mirror_and_later(string end)
    {
        // The two halves turn by 30 and by 60 degrees, so a copy without the delay would give
        // another number.
        var animator = Load($"""
            clip Wave 2 {end}
              Leaf turn 0: 0 0 0, 1: 0 30 0, 2: 0 90 0
              .    like Leaf later 0.5
            """);
        animator.Play("Wave");
        _test.Host.Run(0.5);
        var before = Angles.FromRotation(animator.Object.Find("Leaf")!.Rotation).Y;
        _test.Host.Run(0.5);
        // At 1 second the door shows what the leaf showed at 0.5, with the sign turned round.
        Assert.Equal(-before, Angles.FromRotation(animator.Object.Rotation).Y, 1f);
    }

    [Fact]
    public void What_shows_itself_once_does_so_each_time()
    {
        var animator = Load("""
            when isVisible play rise
            else play gone
            clip rise 0.5 then gone
            clip gone 0.1 hold
            clip flash 0.5 off
              . move 0: 0 0 0, 0.5: 0 2 0
            """);
        // "rise" passes into "gone" while isVisible is still true, and the rule must not start it
        // again. The second round shows that a fresh change to true does.
        for (var time = 0; time < 2; time++)
        {
            animator.SetBool("isVisible", true);
            Assert.Equal("rise", animator.StateName);
            _test.Host.Run(1);
            Assert.Equal("gone", animator.StateName);
            animator.SetBool("isVisible", false);
        }

        animator.Play("flash");
        _test.Host.Run(1);
        // "off" switches the object off when the clip ends, and the 2 metres that the clip moved
        // it are taken back.
        Assert.False(animator.Object.Active);
        Assert.Equal(new Vector3(5, 0, 0), animator.Object.Position);
        animator.Object.Active = true;
        // Switched on again, the animator goes by its rules, not by the clip that switched it off.
        Assert.Equal("gone", animator.StateName);
    }

    [Fact]
    public void Whoever_stops_only_for_a_moment_walks_on_in_step()
    {
        // The Animator below names no animations; the model's figure, Test, leads it to the file
        // of that name.
        _test.Model("Man", "figure Test\nbox 0.5 1.8 0.5 #FFFFFF");
        _test.Content("animations/Test.txt", """
            when isMoving play walk
            else play stand
            clip stand 1 loop
            clip walk 1 loop
            """);
        var man = _test.Load("""{"objects": [{"name": "Man", "components": {"Model": {"name": "Man"}, "Animator": {}}}]}""").Roots[0];
        var animator = man.Get<Animator>()!;
        animator.SetBool("isMoving", true);
        _test.Host.Run(0.5);
        foreach (var stop in new[] { 0, 0.1f })
        {
            var step = animator.ClipTime;
            animator.SetBool("isMoving", false);
            _test.Host.Run(stop);
            animator.SetBool("isMoving", true);
            // The walk goes on as if it had never stopped: from 0.5, a stop of 0.1 leads to 0.6.
            // The remainder is for the clip's length of 1 second, and a walk begun anew would
            // stand at 0.
            Assert.Equal((step + stop) % 1, animator.ClipTime, 1e-3f);
        }
    }

    [Fact]
    public void Mistakes_are_told_with_their_line()
    {
        var animator = Load("""
            clip wave 1 lop
            clip sit 1
              armL bend 1 2 3
              armR like armL
              all as in sit
            when tired play sleep
            clip sit 2
            """);
        // The clip plays in spite of its unknown word; otherwise a seventh error would follow the
        // six below.
        animator.Play("wave");

        Assert.Collection(
            _test.Errors,
            line => Assert.Equal("animations/Test.txt:1: a clip has no \"lop\". Did you mean \"loop\"?", line),
            line => Assert.Contains(":3: a part can't \"bend\"", line),
            line => Assert.Contains(":4: \"armL\" doesn't move above", line),
            line => Assert.Contains(":5: no clip \"sit\" stands above this one", line),
            line => Assert.Contains(":6: there is no clip \"sleep\"", line),
            line => Assert.Contains(":7: there is a clip \"sit\" already", line));
    }

    [Fact]
    public void Every_animation_file_of_the_game_is_without_mistakes()
    {
        var animations = new Animations(ContentFolder.Find());
        foreach (var name in animations.Names)
        {
            var report = new LoadReport(name);
            // Without this, a file from which no clip was read could pass for one without
            // mistakes.
            Assert.NotEmpty(animations.Read(name, report)!.Clips);
            Assert.Empty(report.Mistakes);
        }
    }

    private Animator Load(string animations)
    {
        _test.Content("animations/Test.txt", animations);
        var scene = _test.Load("""
            {"objects": [{"name": "Parent", "components": {"Listener": {}}, "children": [
              {"name": "Door", "position": [5, 0, 0], "components": {"Animator": {"animations": "Test"}}, "children": [{"name": "Leaf"}]}]}]}
            """);
        return scene.Roots[0].GetBelow<Animator>()!;
    }
}

/// <summary>
/// Stands on the parent of the animated object, and so shows that the end of a clip is told
/// upwards. Names are strung together, so a second call would show.
/// </summary>
public sealed class Listener : Component, IAnimationFinishedListener
{
    public string Heard { get; private set; } = "";

    public void OnAnimationFinished() => Heard += Object.GetBelow<Animator>()!.StateName;
}
