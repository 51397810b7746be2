using System.Numerics;
using Gatehouse.Engine.Drawing;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Wiring;

namespace Gatehouse.Examples.Gallery;

/// <summary>Holds one thing at a time on a round plate before the camera.</summary>
public sealed class ExhibitStand : Component
{
    // Seen a little from the side.
    private const float Turn = -25f;

    /// <summary>How wide the plate is for each metre of what stands on it.</summary>
    private const float PlateSize = 0.115f;

    private SceneObject? _thing;
    private SceneObject? _plateBelow;

    /// <summary>Copied below each thing.</summary>
    [Field]
    private readonly SceneObject _plate = null!;

    [Field]
    private readonly Turntable _turntable = null!;

    [Inject]
    private readonly SceneService _scenes = null!;

    /// <param name="thing">Belongs to the stand from now on.</param>
    /// <param name="place">The box around what is worth seeing of it.</param>
    /// <param name="hasPlate">What brings its own ground needs none.</param>
    public void Show(SceneObject thing, Box place, bool hasPlate = true)
    {
        Clear();
        _thing = thing;
        SceneService.Inject(thing, _scenes.ContainerOf(Object.Scene));
        thing.SetParent(Object, keepWorldPlace: false);
        if (hasPlate)
        {
            var width = PlateSize * new Vector2(place.Size.X, place.Size.Z).Length();
            _plateBelow = _scenes.Instantiate(_plate, Object);
            _plateBelow.Scale = new Vector3(width, 1f, width);
            _plateBelow.Position = place.Middle with { Y = 0f };
            _plateBelow.Active = true;
        }

        _turntable.Look(place, Turn);
    }

    public void Clear()
    {
        _thing?.Destroy();
        _plateBelow?.Destroy();
        (_thing, _plateBelow) = (null, null);
    }
}
