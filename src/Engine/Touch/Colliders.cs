/*
 * Finds, once a frame, which bodies went into or out of which triggers, and answers raycasts. Run
 * lets the triggers follow their objects and, if any changed, sorts them anew into square cells on
 * the ground. Move then compares a body with the triggers of its cell, but only once it has gone
 * farther than its Free distance or changed height. Raycast doesn't use the grid: it tries each
 * box of the layer. Listeners are called inside these loops and may add or remove boxes and
 * bodies.
 */
using System.Numerics;
using Gatehouse.Engine.Frames;

namespace Gatehouse.Engine.Touch;

/// <summary>Knows every active box: finds what a ray hits, and tells boxes who came and went.</summary>
public sealed class Colliders : IFrameStep
{
    private const float CellSize = 4f;

    /// <summary>
    /// Means looked up and empty, where null in Near means that a comparison is due.
    /// </summary>
    private static readonly List<BoxCollider> NoBoxes = [];

    private readonly List<BoxCollider> _boxes = [];
    private readonly List<BoxCollider> _triggers = [];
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

            Follow(box);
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
            var body = _bodies[i];
            var place = body.Object.WorldPosition;
            // Free is measured on level ground, so a change of height needs a comparison of its
            // own. Place stays that of the last comparison, so small steps add up. The negated
            // test makes a distance that is no number count as moved.
            if (body.Near is null || place.Y != body.Place.Y || !(Vector3.DistanceSquared(place, body.Place) <= body.Free * body.Free))
            {
                body.Place = place;
                Move(body);
            }
        }
    }

    internal void Add(BoxCollider box)
    {
        _boxes.Add(box);
        if (box.IsTrigger)
        {
            _triggers.Add(box);
            _cellsAreOld = true;
        }
    }

    internal void Remove(BoxCollider box)
    {
        _boxes.Remove(box);
        _cellsAreOld |= _triggers.Remove(box);
        foreach (var body in _bodies.ToArray())
        {
            if (body.Inside.Remove(box))
            {
                box.TellLeft(body);
            }
        }
    }

    internal void Add(TouchBody body)
    {
        _bodies.Add(body);
        body.Near = null;
    }

    internal void Remove(TouchBody body)
    {
        _bodies.Remove(body);
        // Emptied before the calls: if Move is under way for this body, its Inside.Remove then
        // finds nothing, and no visit ends twice.
        var left = body.Inside.ToArray();
        body.Inside.Clear();
        foreach (var box in left)
        {
            box.TellLeft(body);
        }
    }

    private static (int X, int Z) CellOf(float x, float z) => ((int)MathF.Floor(x / CellSize), (int)MathF.Floor(z / CellSize));

    /// <summary>
    /// The box answers true just once for a move, and Raycast may be the one to hear it, so the
    /// flag keeps the answer for the next FillCells.
    /// </summary>
    private void Follow(BoxCollider box) => _cellsAreOld |= box.Follow() && box.IsTrigger;

    private void FillCells()
    {
        foreach (var box in _triggers)
        {
            Follow(box);
        }

        if (!_cellsAreOld)
        {
            return;
        }

        _cellsAreOld = false;
        // Each Free was measured to walls that may have moved, and a cell may now get its first
        // list, so the bodies must look again.
        foreach (var body in _bodies)
        {
            body.Near = null;
        }

        foreach (var cell in _cells.Values)
        {
            cell.Clear();
        }

        foreach (var box in _triggers)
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
        var place = body.Place;
        var cell = CellOf(place.X, place.Z);
        if (body.Near is null || body.Cell != cell)
        {
            (body.Cell, body.Near) = (cell, _cells.GetValueOrDefault(cell, NoBoxes));
        }

        // Until it has gone as far as to the nearest wall, or to the next cell, nothing can change.
        var inCell = new Vector2(place.X, place.Z) - (new Vector2(cell.X, cell.Z) * CellSize);
        // At x 5 and z -2.5 the cell is (1, -1) and inCell is (1, 1.5), so the nearest edge is 1
        // away.
        var free = MathF.Min(MathF.Min(inCell.X, inCell.Y), CellSize - MathF.Max(inCell.X, inCell.Y));
        _changed.Clear();
        foreach (var box in body.Inside)
        {
            if (!box.Contains(place))
            {
                _changed.Add(box);
            }
        }

        var left = _changed.Count;
        foreach (var box in body.Near)
        {
            var outside = box.Outside(place);
            free = MathF.Min(free, MathF.Abs(outside));
            if (outside <= 0f && !body.Inside.Contains(box))
            {
                _changed.Add(box);
            }
        }

        body.Free = free;

        // Listeners may switch bodies and boxes off, which ends visits, too.
        for (var i = 0; i < _changed.Count; i++)
        {
            var box = _changed[i];
            // Boxes before index left are being left, the others entered. One that a listener has
            // switched off meanwhile goes to the second branch, where Remove finds nothing if its
            // visit is over or never began.
            if (i >= left && box.IsActive && body.IsActive)
            {
                body.Inside.Add(box);
                box.TellEntered(body);
            }
            else if (body.Inside.Remove(box))
            {
                box.TellLeft(body);
            }
        }
    }
}
