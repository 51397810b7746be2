/*
 * Lets tutorial states show and hide a screen pointer, a world pointer and a black cover. The
 * screen pointer's actions are instant: Act runs, and InstantAction finishes right after it. The
 * others hand the callback from FinishLater to the pointer or the cover, so they end only when it
 * is called. Parameters are read from the machine on entering and not followed afterwards.
 */
using System.Numerics;
using Gatehouse.Engine.Interface;
using Gatehouse.Engine.Logging;
using Gatehouse.Engine.Machines;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Wiring;
using Gatehouse.Prison.Tutorials.Pointers;

namespace Gatehouse.Prison.Tutorials.Actions;

/// <summary>
/// Finishes whether or not the element was found: a wrong name costs the pointer but does not hold
/// up the tutorial.
/// </summary>
public sealed class ShowScreenPointerOverElement : InstantAction
{
    [Inject]
    private readonly TutorialPointer _pointer = null!;

    [Inject]
    private readonly SceneService _scenes = null!;

    [Field]
    public Parameter<string> ElementName { get; init; }

    [Field]
    public Parameter<Vector2> Offset { get; init; }

    protected override void Act(StateMachine machine)
    {
        var name = ElementName.In(machine) ?? "";
        // An object that exists but has no Rectangle also ends in the error below, with the same
        // message.
        if (_scenes.FindByName(name)?.Get<Rectangle>() is { } element)
        {
            _pointer.ShowScreenPointer(element, Offset.In(machine));
        }
        else
        {
            Log.Error($"Unable to find object with name {name}");
        }
    }
}

/// <summary>Data misspells it.</summary>
public sealed class HideSceenPointer : InstantAction
{
    [Inject]
    private readonly TutorialPointer _pointer = null!;

    protected override void Act(StateMachine machine) => _pointer.HideScreenPointer();
}

/// <summary>Ends when the arrow stands over its place.</summary>
public sealed class ShowWorldPointerOverElement : StateAction
{
    [Inject]
    private readonly TutorialWorldPointer _pointer = null!;

    [Field]
    public Parameter<SceneObject> SceneElement { get; init; }

    [Field]
    public Parameter<Vector3> Offset { get; init; }

    public override void OnEnter(StateMachine machine)
    {
        if (SceneElement.FindIn(machine) is { } element)
        {
            // The sum is taken once: an element at (2, 0, 3) with offset (0, 1, 0) gives (2, 1,
            // 3), wherever the element moves later.
            _pointer.ShowWorldPointer(element.WorldPosition + Offset.In(machine), FinishLater(machine));
        }
        else
        {
            // FindIn has already logged the missing element. No pointer was asked to call back, so
            // without this the action would not end.
            Finish(machine);
        }
    }
}

/// <summary>Ends when the arrow has gone.</summary>
public sealed class HideWorldPointer : StateAction
{
    [Inject]
    private readonly TutorialWorldPointer _pointer = null!;

    public override void OnEnter(StateMachine machine) => _pointer.HideWorldPointer(FinishLater(machine));
}

/// <summary>Ends when the curtain is as dark as it gets.</summary>
public sealed class ShowTutorialCover : StateAction
{
    [Inject]
    private readonly TutorialCover _cover = null!;

    [Field]
    public Parameter<float> Duration { get; init; }

    [Field]
    public Parameter<float> Alpha { get; init; }

    public override void OnEnter(StateMachine machine) =>
        _cover.ShowBlackCover(Duration.In(machine), Alpha.In(machine), FinishLater(machine));
}

/// <summary>Ends when the curtain has gone.</summary>
public sealed class HideTutorialCover : StateAction
{
    [Inject]
    private readonly TutorialCover _cover = null!;

    [Field]
    public Parameter<float> Duration { get; init; }

    public override void OnEnter(StateMachine machine) => _cover.HideBlackCover(Duration.In(machine), FinishLater(machine));
}
