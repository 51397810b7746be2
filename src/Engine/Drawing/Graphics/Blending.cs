using Raylib_cs;

namespace Gatehouse.Engine.Drawing.Graphics;

/// <summary>The ways in which a drawn pixel meets the one that is there.</summary>
internal static class Blending
{
    private const int Zero = 0;
    private const int One = 1;
    private const int SourceAlpha = 0x0302;
    private const int OneMinusSourceAlpha = 0x0303;
    private const int Sum = 0x8006;

    public static void Off() => Rlgl.DisableColorBlend();

    /// <summary>As the interface expects it.</summary>
    public static void Usual() => Set(BlendMode.Alpha);

    /// <summary>Covers as far as the new pixel is opaque, and leaves the noted opacity alone.</summary>
    public static void Cover()
    {
        Rlgl.SetBlendFactorsSeparate(SourceAlpha, OneMinusSourceAlpha, Zero, One, Sum, Sum);
        Set(BlendMode.CustomSeparate);
    }

    /// <summary>Covers the noted opacity as well: what flies over a shadow is not in it.</summary>
    public static void CoverAll()
    {
        Rlgl.SetBlendFactorsSeparate(SourceAlpha, OneMinusSourceAlpha, One, OneMinusSourceAlpha, Sum, Sum);
        Set(BlendMode.CustomSeparate);
    }

    /// <summary>Adds its light to the picture.</summary>
    public static void Shine()
    {
        Rlgl.SetBlendFactorsSeparate(SourceAlpha, One, Zero, One, Sum, Sum);
        Set(BlendMode.CustomSeparate);
    }

    /// <summary>Covers with colours that are multiplied by their opacity already.</summary>
    public static void CoverMultiplied() => Set(BlendMode.AlphaPremultiply);

    /// <summary>Changes only the opacity of the picture.</summary>
    public static void NoteOpacity()
    {
        Rlgl.SetBlendFactorsSeparate(Zero, One, One, Zero, Sum, Sum);
        Set(BlendMode.CustomSeparate);
    }

    private static void Set(BlendMode mode)
    {
        Rlgl.EnableColorBlend();
        Rlgl.SetBlendMode(mode);
    }
}
