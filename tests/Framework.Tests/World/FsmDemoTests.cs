/*
 * Plays the state machine demo without a window: it loads the scene from the content folder,
 * clicks, and looks at what the cube does. The clicks build on each other, so their order matters.
 */
using System.Numerics;
using Autofac;
using Gatehouse.Engine;
using Gatehouse.Engine.Drawing.Models;
using Gatehouse.Engine.Files;
using Gatehouse.Engine.Hosts;
using Gatehouse.Engine.Input;
using Gatehouse.Examples.Machines;
using Gatehouse.Framework.World.Machines;
using Xunit;

namespace Gatehouse.Framework.Tests.World;

public sealed class FsmDemoTests
{
    [Fact]
    public void Clicks_lead_the_cube_through_its_states()
    {
        // The scene names types from both assemblies, the framework's and the demo's.
        using var host = new HeadlessHost(new Clock(), ContentFolder.Find(), [typeof(Fsm).Assembly, typeof(FSMDemoController).Assembly]);
        host.Scenes.Load("StateMachineDemo");
        var input = host.Container.Resolve<PlayerInput>();
        var cube = host.Scenes.FindByName("Cube")!;
        void Click(PointerButton button)
        {
            // Press and release both come before the run, so a click lies within a single frame.
            input.Press(Vector2.One, button: button);
            input.Release(button: button);
            host.Run(0.1);
        }

        host.Run(0.1);
        // The cube turns about Y from the start, while X stays exactly 0 until the spinner runs.
        Assert.True(MathF.Abs(cube.Rotation.Y) > 0.1f && cube.Rotation.X == 0);
        Click(PointerButton.Middle);
        Assert.NotNull(cube.Get<Model>()!.Material);

        var fsm = cube.Get<Fsm>()!;
        Click(PointerButton.Left);
        Assert.Equal("Spinner", fsm.FsmEnabled);
        Assert.NotEqual(0, cube.Rotation.X);
        Click(PointerButton.Left);
        Assert.Equal("Main", fsm.FsmEnabled);
        Click(PointerButton.Right);
        Assert.Equal(0, cube.Rotation.X);
    }
}
