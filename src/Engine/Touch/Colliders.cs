using System.Numerics;
using Gatehouse.Engine.Frames;

namespace Gatehouse.Engine.Touch;

/// <summary>Knows every active box: finds what a ray hits, and tells boxes who came and went.</summary>
public sealed class Colliders : IFrameStep
{
    private const float CellSize = 4f;

    private readonly List<BoxCollider> _boxes = [];
    private readonly List<TouchBody> _bodies = [];
    private readonly Dictionary<(int X, int Z), List<BoxCollider>> _cells = [];
    private readonly List<BoxCollider> _changed = [];
    private bool _cellsAreOld;

    public FrameMoment Moment => FrameMoment.Touch;

    /// <summary>The nearest active box of the layer that the ray meets, solid or not.</summary>
    public BoxCollider? Raycast(Vector3 origin, Vector3 direction, string layer, out float distance)
    {
        BoxCollider? nearest = null;
        distance = float.PositiveInfinity;
        foreach (var box in _boxes)
        {
            if (box.Object.Layer != layer)
            {
                continue;
            }

            _cellsAreOld |= box.Follow();
            if (box.Hit(origin, direction) is { } hit && hit < distance)
            {
                (nearest, distance) = (box, hit);
            }
        }

        return nearest;
    }

    public void Run(float seconds)
    {
        FillCells();
        for (var i = 0; i < _bodies.Count; i++)
        {
            Move(_bodies[i]);
        }
    }

    internal void Add(BoxCollider box)
    {
        _boxes.Add(box);
        _cellsAreOld = true;
    }

    internal void Remove(BoxCollider box)
    {
        _boxes.Remove(box);
        _cellsAreOld = true;
        foreach (var body in _bodies.ToArray())
        {
            if (body.Inside.Remove(box))
            {
                box.TellLeft(body);
            }
        }
    }

    internal void Add(TouchBody body) => _bodies.Add(body);

    internal void Remove(TouchBody body)
    {
        _bodies.Remove(body);
        var left = body.Inside.ToArray();
        body.Inside.Clear();
        foreach (var box in left)
        {
            box.TellLeft(body);
        }
    }

    private static (int X, int Z) CellOf(float x, float z) => ((int)MathF.Floor(x / CellSize), (int)MathF.Floor(z / CellSize));

    private void FillCells()
    {
        foreach (var box in _boxes)
        {
            _cellsAreOld |= box.Follow();
        }

        if (!_cellsAreOld)
        {
            return;
        }

        _cellsAreOld = false;
        foreach (var cell in _cells.Values)
        {
            cell.Clear();
        }

        foreach (var box in _boxes.Where(box => box.IsTrigger))
        {
            var low = CellOf(box.Ground.Low.X, box.Ground.Low.Y);
            var high = CellOf(box.Ground.High.X, box.Ground.High.Y);
            for (var x = low.X; x <= high.X; x++)
            {
                for (var z = low.Z; z <= high.Z; z++)
                {
                    if (!_cells.TryGetValue((x, z), out var cell))
                    {
                        _cells.Add((x, z), cell = []);
                    }

                    cell.Add(box);
                }
            }
        }
    }

    private void Move(TouchBody body)
    {
        var place = body.Object.WorldPosition;
        _changed.Clear();
        foreach (var box in body.Inside)
        {
            if (!box.Contains(place))
            {
                _changed.Add(box);
            }
        }

        var left = _changed.Count;
        if (_cells.TryGetValue(CellOf(place.X, place.Z), out var near))
        {
            foreach (var box in near)
            {
                if (!body.Inside.Contains(box) && box.Contains(place))
                {
                    _changed.Add(box);
                }
            }
        }

        if (_changed.Count == 0)
        {
            return;
        }

        // Listeners may switch bodies and boxes off, so the lists are right before anybody is told.
        var changes = _changed.ToArray();
        body.Inside.RemoveAll(box => Array.IndexOf(changes, box, 0, left) >= 0);
        body.Inside.AddRange(changes.AsSpan(left));
        for (var i = 0; i < changes.Length; i++)
        {
            if (i < left)
            {
                changes[i].TellLeft(body);
            }
            else if (body.Inside.Contains(changes[i]))
            {
                changes[i].TellEntered(body);
            }
        }
    }
}
