/*
 * Takes one vehicle through its visit by way of its animator. Enter loads the look that the caller
 * names, takes the door and the animator from it and plays "Entry"; Leave sets the "Exit" trigger.
 * When an animation finishes, the animator's state decides who is told: "Wait" calls Arrived and
 * "Finish" calls Left. BusSystem sets both callbacks before it calls Enter, and uses Left to put
 * the vehicle back into its pool.
 */
using System.Numerics;
using Gatehouse.Engine.Drawing.Animation;
using Gatehouse.Engine.Drawing.Models;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Wiring;
using Gatehouse.Prison.World.Slots;
using Gatehouse.Prison.World.Utilities;

namespace Gatehouse.Prison.People.Vehicles;

/// <summary>A vehicle that comes to the gate, waits there, and leaves when it is told to.</summary>
public sealed class BusView : Component, IAnimationFinishedListener
{
    /// <summary>
    /// Measured in the door's own frame: Board turns it by the door's rotation before adding it.
    /// </summary>
    private static readonly Vector3 Inside = new(0f, 0f, -1.2f);

    [Field]
    private readonly string _prefabFolder = "";

    [Field]
    private readonly string _prefabPrefix = "";

    [Inject]
    private readonly Templates _templates = null!;

    [Inject]
    private readonly ModelLibrary _models = null!;

    [Inject]
    private readonly SceneService _scenes = null!;

    private PrefabCollectionLoader? _looks;
    private Animator? _animator;

    /// <summary>Its door, where people get on and off.</summary>
    public SlotView? ExitSlot { get; private set; }

    internal Action<BusView>? Arrived { get; set; }

    internal Action<BusView>? Left { get; set; }

    public void Enter(string visuals)
    {
        // Kept after the first entry, so a vehicle that is spawned again from the pool reuses its
        // loader.
        _looks ??= new PrefabCollectionLoader(_prefabFolder, _prefabPrefix, Object, _templates, _models, _scenes);
        var look = _looks.Load(visuals);
        ExitSlot = look?.GetBelow<SlotView>();
        _animator = look?.Get<Animator>();
        _animator?.Play("Entry");
    }

    public void Leave() => _animator?.SetTrigger("Exit");

    /// <summary>Takes a seat behind the windows.</summary>
    public void Board(PeopleController person)
    {
        if (ExitSlot is { } door)
        {
            person.Navigation.Teleport(door.Position + Vector3.Transform(Inside, door.Rotation));
        }
    }

    /// <summary>Steps out of the door and goes his way.</summary>
    public void LetOut(PeopleController person)
    {
        if (ExitSlot is { } door)
        {
            person.Navigation.Teleport(door.Position, door.Rotation);
        }

        // Happens without a door too; he then starts from where he is.
        person.StartThinking();
    }

    void IAnimationFinishedListener.OnAnimationFinished()
    {
        switch (_animator?.StateName)
        {
            case "Wait":
                Arrived?.Invoke(this);
                break;
            case "Finish":
                Left?.Invoke(this);
                break;
        }
    }
}
