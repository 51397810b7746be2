using Gatehouse.Engine.Frames;
using Gatehouse.Engine.Logging;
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
            // The end of the picture also asks the window for its events, so it must be reached.
            try
            {
                layer.Draw();
            }
            catch (Exception error)
            {
                Log.Exception(error, layer.GetType().Name);
            }
        }

        // Until there is something to see, the window is hidden.
        Raylib.ClearWindowState(ConfigFlags.HiddenWindow);
        Raylib.EndDrawing();
    }

    /// <summary>Writes the last picture into a PNG file. One that shows nothing is an error in the log.</summary>
    public static void Save(string file)
    {
        var image = Read();
        if (IsEmpty(image))
        {
            Log.Error($"The picture {file} is empty");
        }

        var saved = Raylib.ExportImage(image, file);
        Raylib.UnloadImage(image);
        if (!saved)
        {
            throw new IOException($"The picture can't be written to {file}");
        }
    }

    /// <summary>The last picture. Whoever asks for it unloads it.</summary>
    public static unsafe Image Read()
    {
        // The library's own way multiplies the size by the scale of the desktop.
        var (width, height) = (Raylib.GetScreenWidth(), Raylib.GetScreenHeight());
        return new Image
        {
            Data = Rlgl.ReadScreenPixels(width, height),
            Width = width,
            Height = height,
            Mipmaps = 1,
            Format = PixelFormat.UncompressedR8G8B8A8,
        };
    }

    // A speck or two on a plain ground is still nothing to see.
    private static unsafe bool IsEmpty(Image image)
    {
        var pixels = new ReadOnlySpan<uint>(image.Data, image.Width * image.Height);
        return pixels.Count(pixels[0]) > pixels.Length * 0.999;
    }
}
