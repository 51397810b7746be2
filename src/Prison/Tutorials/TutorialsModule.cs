/*
 * Registers the tutorial settings, the services and the scene components that they work with. The
 * container builds the services, while the components exist already and are looked up as Load
 * runs, so the stage must be filled by then.
 */
using Autofac;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Settings;
using Gatehouse.Engine.Wiring;
using Gatehouse.Prison.Tutorials.Dialog;
using Gatehouse.Prison.Tutorials.Pointers;

namespace Gatehouse.Prison.Tutorials;

/// <summary>What leads the player through his first hour.</summary>
/// <param name="stage">The tutorials of the scene lie below it, with everything that they show.</param>
public sealed class TutorialsModule(SceneObject stage) : Module
{
    protected override void Load(ContainerBuilder builder)
    {
        builder.Settings<TutorialSettings>();
        builder.Single<InputService>();
        builder.Single<TutorialProgressService>();
        builder.Single<TutorialService>();
        builder.Existing(Find<UICharacterDisplayer>());
        builder.Existing(Find<TutorialDialog>());
        builder.Existing(Find<TutorialPointer>());
        builder.Existing(Find<TutorialWorldPointer>());
        builder.Existing(Find<TutorialCover>());
        // TutorialService takes these as a list and matches them to the settings by object name.
        foreach (var controller in stage.GetAllBelow<TutorialController>(includeInactive: true))
        {
            builder.Existing(controller);
        }
    }

    /// <summary>
    /// Inactive objects count too: the cover, for one, is inactive while hidden. Each component
    /// asked for has to lie below the stage.
    /// </summary>
    private T Find<T>()
        where T : class => stage.GetBelow<T>(includeInactive: true)!;
}
