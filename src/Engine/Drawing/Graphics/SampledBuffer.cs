/*
 * Makes and frees renderbuffers with several samples for each pixel, through driver functions that
 * are looked up at each use. IsThere has to be true before Make or Unload, since both call the
 * found places directly.
 */
using Raylib_cs;

namespace Gatehouse.Engine.Drawing.Graphics;

/// <summary>What a picture with several samples for each pixel lies in.</summary>
internal static unsafe class SampledBuffer
{
    private const uint Renderbuffer = 0x8D41;

    private static delegate* unmanaged<uint, uint, void> Bind => (delegate* unmanaged<uint, uint, void>)Driver.Find("glBindRenderbuffer");
    private static delegate* unmanaged<uint, int, uint, int, int, void> Store =>
        (delegate* unmanaged<uint, int, uint, int, int, void>)Driver.Find("glRenderbufferStorageMultisample");

    private static delegate* unmanaged<int, uint*, void> Delete => (delegate* unmanaged<int, uint*, void>)Driver.Find("glDeleteRenderbuffers");

    /// <summary>Not every build of the library shows them.</summary>
    public static bool IsThere => Bind != null && Store != null && Delete != null;

    public static uint Make(int width, int height, int samples, uint format)
    {
        // The library creates a depth renderbuffer here; Store then replaces its storage with the
        // wanted format and samples, which is how a colour buffer comes from the same call.
        var buffer = Rlgl.LoadTextureDepth(width, height, useRenderBuffer: true);
        Bind(Renderbuffer, buffer);
        Store(Renderbuffer, samples, format, width, height);
        Bind(Renderbuffer, 0);
        return buffer;
    }

    public static void Unload(uint buffer) => Delete(1, &buffer);
}
