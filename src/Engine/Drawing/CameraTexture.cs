using Gatehouse.Engine.Drawing.Graphics;

namespace Gatehouse.Engine.Drawing;

/// <summary>A picture that a camera makes beside the one in the window.</summary>
public sealed class CameraTexture : IDisposable
{
    public int Width { get; set; }

    public int Height { get; set; }

    /// <summary>Empty until the camera has drawn for the first time.</summary>
    internal RenderTarget Canvas { get; } = new();

    public void Dispose() => Canvas.Dispose();
}
