using Raylib_cs;

namespace Gatehouse.Engine.Drawing.Graphics;

/// <summary>The ways in which a drawn pixel meets the one that is there.</summary>
internal static class Blending
{
    private const int Zero = 0;
    private const int One = 1;
    private const int TargetAlpha = 0x0304;
    private const int Sum = 0x8006;

    public static void Off() => Rlgl.DisableColorBlend();

    /// <summary>Covers as far as the new pixel is opaque.</summary>
    public static void Cover() => Set(BlendMode.Alpha);

    /// <summary>Changes only the opacity of the picture.</summary>
    public static void NoteOpacity()
    {
        Rlgl.SetBlendFactorsSeparate(Zero, One, One, Zero, Sum, Sum);
        Set(BlendMode.CustomSeparate);
    }

    /// <summary>Darkens the picture by its noted opacity, and notes the new one.</summary>
    public static void DarkenByOpacity()
    {
        Rlgl.SetBlendFactorsSeparate(Zero, TargetAlpha, One, Zero, Sum, Sum);
        Set(BlendMode.CustomSeparate);
    }

    private static void Set(BlendMode mode)
    {
        Rlgl.EnableColorBlend();
        Rlgl.SetBlendMode(mode);
    }
}
