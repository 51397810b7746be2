using System.Numerics;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Tweens;

namespace Gatehouse.Prison.World.Doors;

/// <summary>A leaf of a door: the part of the model that moves, and how far it goes to be open.</summary>
public sealed record DoorLeaf
{
    public string Part { get; init; } = "";

    public Vector3 Slide { get; init; }
}

/// <summary>A door that opens and closes.</summary>
public sealed class DoorView : Component
{
    private readonly List<(SceneObject Leaf, DoorLeaf Way, Vector3 ClosedAt)> _leaves = [];
    private float _opened;
    private float _goal;

    [Field]
    public List<DoorLeaf> Leaves { get; set; } = [];

    [Field]
    public float Seconds { get; set; } = 0.4f;

    /// <summary>What it was told last.</summary>
    public bool IsOpen { get; private set; }

    /// <summary>Somebody goes through. Until he has, it is open whatever it was told.</summary>
    public bool IsPassed
    {
        get;
        set
        {
            field = value;
            Move();
        }
    }

    public void Open() => Tell(true);

    public void Close() => Tell(false);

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

    private void Tell(bool isOpen)
    {
        IsOpen = isOpen;
        Move();
    }

    private void Move()
    {
        var goal = IsOpen || IsPassed ? 1f : 0f;
        if (goal == _goal)
        {
            return;
        }

        _goal = goal;
        Tween.KillAll(this);
        Tween.To(this, door => door._opened, (door, opened) => door.Show(opened), goal, MathF.Abs(goal - _opened) * Seconds);
    }

    private void Show(float opened)
    {
        _opened = opened;
        foreach (var (leaf, way, closedAt) in _leaves)
        {
            leaf.Position = closedAt + (way.Slide * opened);
        }
    }
}
