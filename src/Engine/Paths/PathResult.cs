using System.Numerics;

namespace Gatehouse.Engine.Paths;

/// <summary>The answer to a request: a way of two points at least, or why there is none.</summary>
/// <remarks>It belongs to the requester and holds until its next answer.</remarks>
public sealed class PathResult
{
    internal List<Vector3> Way { get; } = new(32);

    public string? Error { get; internal set; }

    public IReadOnlyList<Vector3> Points => Way;
}
