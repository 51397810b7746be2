/*
 * Looks after one tree of machines: OnStart sets up the root, Update ticks it and passes clicks
 * on, and Dispose ends it. Without a machine on the given object, all of these steps are skipped.
 */
using Gatehouse.Engine.Input;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Wiring;
using Gatehouse.Framework.World.Machines;

namespace Gatehouse.Examples.Machines;

/// <summary>Drives a tree of machines: ticks it in every frame and tells it which mouse button was clicked.</summary>
public sealed class FSMDemoController : Component, IUpdated
{
    private const float Speed = 5f;

    private static readonly (PointerButton Button, string Event)[] Clicks =
        [(PointerButton.Left, "LeftClick"), (PointerButton.Middle, "MiddleClick"), (PointerButton.Right, "RightClick")];

    [Field]
    private readonly SceneObject? _fsmObject = null;

    private Fsm? _fsmUnit;

    [Inject]
    private readonly PlayerInput _input = null!;

    public void Update(float seconds)
    {
        // The tick comes first, so a click reaches the machine after this frame's tick, and what
        // it sets off is first ticked in the next frame.
        _fsmUnit?.Tick(seconds);
        foreach (var (button, name) in Clicks)
        {
            if (_input.Primary.WasReleased(button))
            {
                _fsmUnit?.SendEvent(name);
            }
        }
    }

    public void Dispose() => _fsmUnit?.Dispose();

    protected override void OnStart()
    {
        _fsmUnit = _fsmObject?.Get<Fsm>();
        _fsmUnit?.Initialize();
        _fsmUnit?.Enable();
        _fsmUnit?.SetGlobal("Speed", Speed);
    }
}
