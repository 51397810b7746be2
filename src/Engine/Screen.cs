using System.Numerics;

namespace Gatehouse.Engine;

/// <summary>The inside of the window in pixels. Points on it count from its lower left corner, y up.</summary>
public sealed class Screen
{
    private Area? _safeArea;

    public int Width { get; private set; } = 1280;

    public int Height { get; private set; } = 720;

    public Vector2 Size => new(Width, Height);

    /// <summary>The part that no notch covers: all of it, unless told otherwise.</summary>
    public Area SafeArea
    {
        get => _safeArea ?? new Area(0, 0, Width, Height);
        set => _safeArea = value;
    }

    public event Action? Resized;

    public void Resize(int width, int height)
    {
        if ((width, height) != (Width, Height) && width > 0 && height > 0)
        {
            (Width, Height) = (width, height);
            Resized?.Invoke();
        }
    }
}
