using System.Numerics;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Tweens;

namespace Gatehouse.Prison.World.Doors;

/// <summary>A leaf of a door: the part of the model that moves, and how far it goes to be open.</summary>
public sealed record DoorLeaf
{
    public string Part { get; init; } = "";

    public Vector3 Slide { get; init; }

    /// <summary>Degrees about the leaf's upright axis.</summary>
    public float Turn { get; init; }
}

/// <summary>A door that opens and closes.</summary>
public sealed class DoorView : Component
{
    private readonly List<(SceneObject Leaf, DoorLeaf Way, Vector3 ClosedAt)> _leaves = [];
    private float _opened;

    [Field]
    public List<DoorLeaf> Leaves { get; set; } = [];

    [Field]
    public float Seconds { get; set; } = 0.4f;

    public bool IsOpen { get; private set; }

    public void Open() => MoveTo(true);

    public void Close() => MoveTo(false);

    protected override void OnCreate()
    {
        foreach (var way in Leaves)
        {
            if (Object.Find(way.Part) is { } leaf)
            {
                _leaves.Add((leaf, way, leaf.Position));
            }
        }
    }

    private void MoveTo(bool open)
    {
        if (IsOpen == open)
        {
            return;
        }

        IsOpen = open;
        Tween.KillAll(this);
        var way = MathF.Abs((open ? 1f : 0f) - _opened);
        Tween.To(this, door => door._opened, (door, opened) => door.Show(opened), open ? 1f : 0f, way * Seconds);
    }

    private void Show(float opened)
    {
        _opened = opened;
        foreach (var (leaf, way, closedAt) in _leaves)
        {
            leaf.Position = closedAt + (way.Slide * opened);
            leaf.Rotation = Quaternion.CreateFromAxisAngle(Vector3.UnitY, way.Turn * opened * MathF.PI / 180f);
        }
    }
}
