/*
 * Checks which bodies trigger boxes report and which box a ray hits. Each test loads a small scene
 * from JSON. The two tests of triggers move objects by hand, run frames and collect the events in
 * one string, so that their order is compared too. A move is noticed in the next frame, but
 * switching a body or a box off ends the touch at once.
 */
using System.Numerics;
using Autofac;
using Gatehouse.Engine.Touch;
using Xunit;

namespace Gatehouse.Engine.Tests;

public sealed class TouchTests : IDisposable
{
    private readonly TestHost _test = new();

    public void Dispose() => _test.Dispose();

    [Fact]
    public void A_box_tells_who_came_and_went_also_when_the_visitor_vanishes()
    {
        // The quarter turn lays the room's long side along x, so it reaches from 10 - 4 = 6 to 10
        // + 4 = 14. "Broken" fills the same space without a turn, and its handler throws, which
        // must not keep the room from hearing of the guest.
        var scene = _test.Load("""
            {"objects": [
              {"name": "Room", "position": [10, 0, 0], "rotation": [0, 90, 0],
               "components": {"BoxCollider": {"isTrigger": true, "size": [2, 2, 8]}}},
              {"name": "Broken", "position": [10, 0, 0], "components": {"BoxCollider": {"isTrigger": true, "size": [8, 2, 2]}}},
              {"name": "Guest", "components": {"TouchBody": {}}}]}
            """);
        var (room, guest) = (scene.Roots[0].Get<BoxCollider>()!, scene.Roots[2]);
        var told = "";
        room.Entered += body => told += $"+{body.Object.Name} ";
        room.Left += body => told += $"-{body.Object.Name} ";
        scene.Roots[1].Get<BoxCollider>()!.Entered += _ => throw new InvalidOperationException();

        // 5 is outside, 7 enters, 9 stays inside without a second event, and 15 leaves.
        foreach (var x in (float[])[5, 7, 9, 15])
        {
            guest.Position = new Vector3(x, 0, 0);
            _test.Host.RunFrame(0.1f);
        }

        Assert.Equal("+Guest -Guest ", told);
        guest.Position = new Vector3(10, 0, 0);
        _test.Host.RunFrame(0.1f);
        // No frame follows before the assertion: switching the guest off must report the leaving
        // by itself.
        guest.Active = false;
        Assert.Equal("+Guest -Guest +Guest -Guest ", told);

        // Whoever stands still is noticed all the same when he appears, and when the room moves.
        told = "";
        guest.Active = true;
        _test.Host.RunFrame(0.1f);
        // The guest stays at 10. He enters as he appears, the room's first place changes nothing,
        // at 30 it has left him, and back at 10 he enters again.
        foreach (var x in (float[])[10, 30, 10])
        {
            room.Object.Position = new Vector3(x, 0, 0);
            _test.Host.RunFrame(0.1f);
        }

        Assert.Equal("+Guest -Guest +Guest ", told);
    }

    [Fact]
    public void A_trap_that_the_first_visitor_switches_off_catches_no_second_one()
    {
        var scene = _test.Load("""
            {"objects": [
              {"name": "Trap", "components": {"BoxCollider": {"isTrigger": true}}},
              {"name": "Spare", "components": {"BoxCollider": {"isTrigger": true}}},
              {"name": "First", "position": [2, 0, 0], "components": {"TouchBody": {}}},
              {"name": "Second", "position": [2, 0, 0], "components": {"TouchBody": {}}}]}
            """);
        var told = "";
        foreach (var trap in scene.Roots.Take(2).Select(root => root.Get<BoxCollider>()!))
        {
            // The name is noted before the boxes go off, because switching off calls Left from
            // inside this handler. In the other order "Trap-First" would come first.
            trap.Entered += body =>
            {
                told += $"{trap.Object.Name}+{body.Object.Name} ";
                scene.Roots[0].Active = scene.Roots[1].Active = false;
            };
            trap.Left += body => told += $"{trap.Object.Name}-{body.Object.Name} ";
        }

        _test.Host.RunFrame(0.1f);
        // Both bodies arrive in the same frame. The first switches off both boxes, so neither the
        // second body nor "Spare" may add anything to the string.
        scene.Roots[2].Position = scene.Roots[3].Position = Vector3.Zero;
        _test.Host.RunFrame(0.1f);

        Assert.Equal("Trap+First Trap-First ", told);
    }

    [Fact]
    public void A_ray_finds_the_nearest_box_of_its_layer()
    {
        _test.Load("""
            {"objects": [
              {"name": "Far", "layer": "Gameplay", "position": [0, 0, 20], "components": {"BoxCollider": {"isTrigger": true}}},
              {"name": "Near", "layer": "Gameplay", "position": [0, 0, 10], "components": {"BoxCollider": {}}},
              {"name": "Other", "position": [0, 0, 5], "components": {"BoxCollider": {}}}]}
            """);
        var colliders = _test.Host.Container.Resolve<Colliders>();

        // "Other" is nearer, but not in the layer asked for. "Near" has its centre at 10 and its
        // front half a unit before that, hence 9.5.
        Assert.Equal("Near", colliders.Raycast(Vector3.Zero, Vector3.UnitZ, "Gameplay", out var distance)?.Object.Name);
        Assert.Equal(9.5f, distance, 3);
        Assert.Null(colliders.Raycast(Vector3.Zero, Vector3.UnitX, "Gameplay", out _));
    }
}
