using Gatehouse.Engine.Frames;
using Raylib_cs;

namespace Gatehouse.Engine.Drawing;

/// <summary>Draws the picture of a frame, layer by layer.</summary>
public sealed class Picture(IEnumerable<IPictureLayer> layers) : IFrameStep
{
    private readonly IPictureLayer[] _layers = [.. layers.OrderBy(layer => layer.Order)];

    public FrameMoment Moment => FrameMoment.Draw;

    public void Run(float seconds)
    {
        Raylib.BeginDrawing();
        Raylib.ClearBackground(Raylib_cs.Color.Black);
        foreach (var layer in _layers)
        {
            layer.Draw();
        }

        Raylib.EndDrawing();
    }

    /// <summary>Writes the last picture into a PNG file.</summary>
    public static void Save(string file)
    {
        var image = Raylib.LoadImageFromScreen();
        var saved = Raylib.ExportImage(image, file);
        Raylib.UnloadImage(image);
        if (!saved)
        {
            throw new IOException($"The picture can't be written to {file}");
        }
    }
}
