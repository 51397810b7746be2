using System.Numerics;
using Gatehouse.Engine.Frames;

namespace Gatehouse.Engine.Drawing;

/// <summary>Lines in the world for whoever looks for a mistake. Each is seen for one frame, also through walls.</summary>
public sealed class DebugLines : IFrameStep
{
    private readonly List<(Vector3 Start, Vector3 End, Color Color)> _lines = [];

    public FrameMoment Moment => FrameMoment.Input;

    internal IReadOnlyList<(Vector3 Start, Vector3 End, Color Color)> All => _lines;

    public void DrawLine(Vector3 start, Vector3 end, Color? color = null) => _lines.Add((start, end, color ?? Color.White));

    public void DrawRay(Vector3 start, Vector3 direction, Color? color = null) => DrawLine(start, start + direction, color);

    void IFrameStep.Run(float seconds) => _lines.Clear();
}
