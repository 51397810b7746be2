/*
 * Connects tutorials to the task sequence and to the container. One task starts a tutorial and
 * completes through its Finished callback, another stops those of all such tasks in the scene, and
 * the installer registers controllers by progress id.
 */
using Autofac;
using Gatehouse.Engine.Scenes;
using Gatehouse.Framework.Foundation.Tasks;

namespace Gatehouse.Framework.Presentation.Tutorials;

/// <summary>Plays a tutorial, unless it can't start, and ends with it.</summary>
public sealed class TaskInitTutorial : GameTask
{
    [Field]
    private readonly GenericTutorialController _tutorial = null!;

    public override void DoStart()
    {
        if (_tutorial.CanBeEnabled)
        {
            // Set before Enable, which calls Finished at once when no step wants to resume.
            _tutorial.Finished = Complete;
            _tutorial.Enable();
        }
        else
        {
            Complete();
        }
    }

    public void StopTutorial()
    {
        // Reset comes first, while the tutorial is still running. Disable does not call Finished,
        // so stopping does not complete this task.
        _tutorial.ResetTutorial();
        _tutorial.Disable();
    }
}

public sealed class TaskStopAllTutorials : GameTask
{
    public override void DoStart()
    {
        foreach (var task in Object.Scene!.Roots.SelectMany(static root => root.GetAllBelow<TaskInitTutorial>()))
        {
            task.StopTutorial();
        }

        Complete();
    }
}

/// <summary>Lets services ask for a tutorial by the name of its progress.</summary>
public sealed class TutorialControllersInstaller : Installer
{
    [Field]
    private readonly GenericTutorialController[] _tutorials = [];

    public override void Install(ContainerBuilder builder)
    {
        foreach (var tutorial in _tutorials)
        {
            // Externally owned, so the container does not dispose of these components when it
            // ends.
            builder.RegisterInstance(tutorial).Named<GenericTutorialController>(tutorial.ProgressId).ExternallyOwned();
        }
    }
}
