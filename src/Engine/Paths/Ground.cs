using System.Numerics;

namespace Gatehouse.Engine.Paths;

/// <summary>Knows where people can walk, and the shortest way from one point to another.</summary>
public sealed class Ground
{
    /// <summary>How far the middle of a person stays away from everything solid.</summary>
    public const float PeopleRadius = 0.3f;

    private const float EverywhereSize = 2000f;

    private readonly List<WalkableGround> _walkable = [];
    private readonly List<GroundBlocks> _blocks = [];
    private readonly List<GroundShape> _groundShapes = [];
    private readonly List<GroundShape> _blockShapes = [];
    private readonly List<Vector2> _way = [];
    private readonly GroundMap _map = new();
    private readonly PathSearch _search;
    private bool _mapIsOld = true;

    public Ground() => _search = new PathSearch(_map);

    /// <summary>Takes over what was built, moved or removed. Several calls before the next path cost one scan.</summary>
    public void Scan() => _mapIsOld = true;

    /// <summary>Whether people can stand there.</summary>
    public bool IsFree(Vector3 point)
    {
        Refresh();
        return _map.Find(new Vector2(point.X, point.Z)) >= 0;
    }

    /// <summary>
    /// The shortest way, from the point given to the target or to the reachable point nearest to it.
    /// There are always two points at least.
    /// </summary>
    public void FindPath(Vector3 from, Vector3 to, List<Vector3> path)
    {
        Refresh();
        path.Clear();
        path.Add(from);
        _way.Clear();
        var (start, end) = (new Vector2(from.X, from.Z), new Vector2(to.X, to.Z));
        var endStrip = _map.Find(end);
        var startStrip = _map.Find(start);
        if (startStrip < 0)
        {
            // Whoever stands on a seat or a bed gets off it first.
            startStrip = _map.FindNearest(start, null, out start);
            _way.Add(start);
        }

        if (startStrip < 0)
        {
            path.Add(to);
            return;
        }

        var island = _map.Strips[startStrip].Island;
        if (endStrip < 0 || _map.Strips[endStrip].Island != island)
        {
            endStrip = _map.FindNearest(end, island, out end);
        }

        _search.Find(start, startStrip, end, endStrip, _way);
        foreach (var point in _way)
        {
            path.Add(new Vector3(point.X, 0, point.Y));
        }
    }

    internal void Add(WalkableGround ground)
    {
        _walkable.Add(ground);
        Scan();
    }

    internal void Remove(WalkableGround ground)
    {
        _walkable.Remove(ground);
        Scan();
    }

    internal void Add(GroundBlocks blocks)
    {
        _blocks.Add(blocks);
        Scan();
    }

    internal void Remove(GroundBlocks blocks)
    {
        _blocks.Remove(blocks);
        Scan();
    }

    private void Refresh()
    {
        if (!_mapIsOld)
        {
            return;
        }

        _mapIsOld = false;
        _groundShapes.Clear();
        _blockShapes.Clear();
        _map.Walls.Clear();
        foreach (var ground in _walkable)
        {
            ground.AddTo(_groundShapes);
        }

        if (_groundShapes.Count == 0)
        {
            _groundShapes.Add(new GroundShape(Vector2.Zero, new Vector2(EverywhereSize / 2f, 0), new Vector2(0, EverywhereSize / 2f)));
        }

        foreach (var block in _blocks)
        {
            block.AddTo(_blockShapes, _map.Walls);
        }

        _map.Rebuild(_groundShapes, _blockShapes);
    }
}
