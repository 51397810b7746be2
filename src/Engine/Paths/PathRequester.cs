using System.Numerics;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Wiring;

namespace Gatehouse.Engine.Paths;

/// <summary>Asks for ways on behalf of one body. The answer comes in a later frame, never inside the call.</summary>
public sealed class PathRequester : Component
{
    private readonly PathResult _path = new();
    private Vector3 _from;
    private Vector3 _to;
    private bool _isQueued;

    public event Action<PathResult>? Answered;

    [Inject]
    public PathRequests? Requests { get; private set; }

    /// <summary>An answer is still to come.</summary>
    public bool IsWaiting { get; private set; }

    /// <summary>Asks for a way; a request that waits already is forgotten.</summary>
    public void Ask(Vector3 from, Vector3 to)
    {
        (_from, _to) = (from, to);
        IsWaiting = true;
        if (!_isQueued)
        {
            _isQueued = true;
            Requests?.Add(this);
        }
    }

    public void Cancel() => IsWaiting = false;

    /// <summary>Answers whether there was anything left to do.</summary>
    internal bool Answer(Ground ground)
    {
        _isQueued = false;
        if (!IsWaiting)
        {
            return false;
        }

        IsWaiting = false;
        var isPlace = float.IsFinite((_from + _to).LengthSquared());
        _path.Error = isPlace ? null : $"there is no way from {_from} to {_to}";
        _path.Way.Clear();
        if (isPlace)
        {
            ground.FindPath(_from, _to, _path.Way);
        }

        Answered?.Invoke(_path);
        return true;
    }

    protected override void OnDeactivate() => Cancel();
}
