using Gatehouse.Engine.Files;
using Gatehouse.Engine.Machines;
using Gatehouse.Engine.Scenes;

namespace Gatehouse.Framework.World.Machines;

/// <summary>Starts the machine on an object below, which runs under this one from now on.</summary>
public sealed class GoToChild : InstantAction
{
    [Field]
    public Parameter<SceneObject> ChildObject { get; init; }

    public override string? FindMistake(MachineFile file) =>
        ChildObject.Path is { } path && !file.Machines.Any(machine => machine.ShortName == path)
            ? $"finds no machine \"{path}\" in this file." + Suggest.For(path, file.Machines.Select(machine => machine.ShortName))
            : null;

    protected override void Act(StateMachine machine) => ChildObject.In(machine)?.Get<Fsm>()?.Enable();
}

/// <summary>Ends this machine and passes an event up, to where another one will be started.</summary>
public sealed class GoToFsm : InstantAction
{
    [Field]
    public Parameter<string> EventToExitCurrentFSM { get; init; }

    [Field]
    public bool SendEventToParentOnEnter { get; init; }

    [Field]
    public Parameter<string> EventToReplicateOnParent { get; init; }

    public override IEnumerable<string> SentEvents =>
        [EventToExitCurrentFSM.Constant ?? "", EventToReplicateOnParent.Constant ?? ""];

    protected override void Act(StateMachine machine)
    {
        if (machine.Object.Get<Fsm>() is { } fsm)
        {
            fsm.Disable();
            fsm.Root.SendEvent(EventToExitCurrentFSM.In(machine) ?? "");
            if (SendEventToParentOnEnter)
            {
                fsm.Root.SendEvent(EventToReplicateOnParent.In(machine) ?? "");
            }
        }
    }
}

/// <summary>Ends this machine and gives the one above its turn again.</summary>
public sealed class ReturnToParent : InstantAction
{
    private const string ReturnEvent = "RETURN_TO_PARENT";

    public override IEnumerable<string> SentEvents => [ReturnEvent];

    protected override void Act(StateMachine machine)
    {
        if (machine.Object.Get<Fsm>() is { } fsm)
        {
            fsm.Disable();
            fsm.Root.SendEvent(ReturnEvent);
        }
    }
}
