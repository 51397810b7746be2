using Gatehouse.Engine.Machines;
using Gatehouse.Engine.Scenes;

namespace Gatehouse.Framework.Libraries.Machines;

/// <summary>Gives objects the state machines of a file: the main one to the object itself, each other one to a child of its own.</summary>
public sealed class FsmTrees(MachineLibrary library, ComponentTypes types)
{
    /// <summary>Adds the machines of a file such as "prisoner.json". The tree is still to be injected and initialised.</summary>
    public Fsm? Add(SceneObject target, string fileName)
    {
        if (library.FindFile(fileName) is not { } file)
        {
            return null;
        }

        var root = Add(target, file.Machines[0]);
        foreach (var machine in file.Machines.Skip(1))
        {
            var child = new SceneObject(machine.ShortName);
            child.SetParent(target, keepWorldPlace: false);
            Add(child, machine);
        }

        return root;
    }

    /// <summary>Adds a single machine.</summary>
    public Fsm Add(SceneObject target, MachineDefinition machine)
    {
        target.Add(new StateMachine { Machine = machine.Name, Enabled = false });
        var type = types.Find(machine.File.Class) ?? typeof(Fsm);
        var fsm = (Fsm)Activator.CreateInstance(type)!;
        fsm.IsManualUpdate = machine.File.IsManualUpdate;
        target.Add(fsm);
        return fsm;
    }
}
