/*
 * Renders a model into a bitmap and draws that onto a Skia canvas. The facets are projected twice,
 * once as the camera sees them and once as the sun does. For each covered pixel, Paint takes the
 * point to the sun's view and compares depths there to choose between the two colours that Shine
 * worked out for the facet. The index of a facet links all these steps, so the order of the facet
 * array must stay the same throughout.
 */
using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Gatehouse.Engine.Drawing;
using Gatehouse.Engine.Drawing.Models;
using Gatehouse.Engine.Drawing.World;
using SkiaSharp;

namespace Gatehouse.Engine.Interface.Painting;

/// <summary>Draws models as pictures for menus: seen from above like the world, in the light of the morning, on clear ground.</summary>
public sealed class ModelPictures(ModelLibrary models)
{
    /// <summary>
    /// A picture of 64x64 is rendered as 128x128 and smoothed when it is drawn at half that size.
    /// </summary>
    private const int PixelsEachWay = 2;
    /// <summary>
    /// In metres, like the depths. Without it, rounding would let surfaces cast shadows on
    /// themselves.
    /// </summary>
    private const float ShadowSlack = 0.03f;
    /// <summary>
    /// The share left free on each side: of 200 pixels, the model takes at most 192.
    /// </summary>
    private const float Margin = 0.02f;

    private static readonly Quaternion Camera = Angles.ToRotation(new Vector3(42f, 30f, 0f));
    private static readonly Matrix4x4 ToTheCamera = Matrix4x4.CreateRotationY(MathF.PI);

    private readonly Daylight _light = new();

    /// <summary>Draws a model, as large as it fits, into the upper left corner of a canvas.</summary>
    public void Draw(SKCanvas canvas, string name, int width, int height)
    {
        // An unknown name leaves the canvas untouched.
        if (models.Find(name) is not { } model)
        {
            return;
        }

        var facets = FacetsOf(model);
        var view = new Projection(facets, Camera, width * PixelsEachWay, height * PixelsEachWay);
        // The sun sees another outline than the camera, so its raster is a square of the longer
        // side: 60x40 gives 120x120.
        var shadowSize = PixelsEachWay * Math.Max(width, height);
        var sun = new Projection(facets, Angles.Look(-_light.SunDirection), shadowSize, shadowSize);
        using var bitmap = new SKBitmap(new SKImageInfo(view.Raster.Width, view.Raster.Height, SKColorType.Rgba8888, SKAlphaType.Premul));
        // The cast needs four bytes for each pixel, with red first, which is the order that Pack
        // produces. Colours are worked out once for each facet, not for each pixel.
        Paint(MemoryMarshal.Cast<byte, uint>(bitmap.GetPixelSpan()), [.. facets.Select(Shine)], view, sun);
        using var image = SKImage.FromBitmap(bitmap);
        canvas.DrawImage(image, new SKRect(0, 0, width, height), new SKSamplingOptions(SKFilterMode.Linear));
    }

    private static Facet[] FacetsOf(ModelData model)
    {
        var facets = new List<Facet>();
        for (var i = 0; i < model.Parts.Count; i++)
        {
            // The part is first put into its place in the model; then a model with a figure is
            // turned half around the upright axis.
            var place = model.PlaceOf(i) * (model.Figure is null ? Matrix4x4.Identity : ToTheCamera);
            // Light surfaces and rims are left out of both projections, so they neither show nor
            // cast a shadow.
            var seen = model.Parts[i].Facets.Where(facet => facet.Surface != Surface.Light && !PartMesh.IsRim(facet));
            facets.AddRange(model.Parts[i].StartsOff ? [] : seen.Select(facet => facet.Transform(place, false)));
        }

        return [.. facets];
    }

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    private static void Paint(Span<uint> pixels, (uint Shade, uint Sunlit)[] colors, Projection view, Projection sun)
    {
        Matrix4x4.Invert(view.ToPixels, out var toWorld);
        // One matrix leads from a pixel of the picture, through the world, to a pixel of the sun's
        // raster.
        var toSun = toWorld * sun.ToPixels;
        var (width, height, sunWidth, sunHeight) = (view.Raster.Width, view.Raster.Height, sun.Raster.Width, sun.Raster.Height);
        var seen = view.Raster.Seen;
        var depths = view.Raster.Depths;
        var sunDepths = sun.Raster.Depths;
        // A sun pixel covers 1 / Scale metres, and a slanted surface changes its depth within it,
        // so two such widths are added. At 100 pixels for each metre the slack is 0.03 + 0.02 =
        // 0.05.
        var slack = ShadowSlack + (2f / sun.Scale);
        for (var pixel = 0; pixel < seen.Length; pixel++)
        {
            // Negative means that no facet covers the pixel.
            if (seen[pixel] < 0)
            {
                continue;
            }

            // Rows follow each other: pixel 645 at width 200 is row 3, column 45.
            var (y, x) = Math.DivRem(pixel, width);
            var point = Vector3.Transform(new Vector3(x + 0.5f, y + 0.5f, depths[pixel]), toSun);
            // Points on the rim may fall just outside the sun's raster, so they are held to its
            // edge. Smaller depths are nearer to the sun, and a point well behind the nearest one
            // lies in the shade.
            var sunPixel = (Math.Clamp((int)point.Y, 0, sunHeight - 1) * sunWidth) + Math.Clamp((int)point.X, 0, sunWidth - 1);
            var (shade, sunlit) = colors[seen[pixel]];

            // The picture's rows go down.
            pixels[((height - 1 - y) * width) + x] = point.Z < sunDepths[sunPixel] + slack ? sunlit : shade;
        }
    }

    /// <summary>
    /// Too bright parts are cut at 1, but nothing is cut at 0, so no part may be negative. (1.2,
    /// 0.5, 0) becomes 255, 127 and 0, packed as 0xFF007FFF; the alpha is always full.
    /// </summary>
    private static uint Pack(Vector3 color)
    {
        var bytes = Vector3.Min(Vector3.One, color) * 255f;
        return 0xFF000000 | ((uint)bytes.Z << 16) | ((uint)bytes.Y << 8) | (uint)bytes.X;
    }

    /// <summary>The colour in the shade and in the sun.</summary>
    private (uint Shade, uint Sunlit) Shine(Facet facet)
    {
        var own = new Vector3(facet.Color.R, facet.Color.G, facet.Color.B) / 255f;
        if (facet.Surface == Surface.Glow)
        {
            // Glowing surfaces look the same in both cases, so no shadow shows on them.
            return (Pack(own), Pack(own));
        }

        // Facing up gives the sky's colour, facing down the earth's, and an upright wall half of
        // each.
        var around = Vector3.Lerp(_light.EarthColor, _light.SkyColor, (facet.Normal.Y / 2f) + 0.5f);
        // Facets turned away from the sun get nothing instead of a negative light.
        var sunshine = _light.SunColor * MathF.Max(0f, Vector3.Dot(facet.Normal, _light.SunDirection));
        return (Pack(own * around), Pack(own * (around + sunshine)));
    }

    /// <summary>All triangles as one direction sees them, as large as there is room.</summary>
    private sealed class Projection
    {
        public Projection(Facet[] facets, Quaternion turn, int width, int height)
        {
            Raster = new TriangleRaster(width, height);
            // For a rotation the conjugate is the inverse: the world is turned against the camera,
            // which then looks along z.
            var toView = Matrix4x4.CreateFromQuaternion(Quaternion.Conjugate(turn));
            var seen = Box.Around(facets.Select(facet => facet.Transform(toView, false).Bounds));
            // The tighter direction decides. A box of 4x1 metres in 200x100 pixels allows 50 and
            // 100; 50 is taken, and the margin makes it 48.
            Scale = MathF.Min(width / seen.Size.X, height / seen.Size.Y) * (1f - (2f * Margin));
            // The order counts: turn, bring the middle to zero, scale, then move to the centre of
            // the raster. Depth is not scaled, so it stays in metres and can be compared with the
            // slack.
            ToPixels = toView * Matrix4x4.CreateTranslation(-seen.Middle) * Matrix4x4.CreateScale(Scale, Scale, 1f)
                * Matrix4x4.CreateTranslation(width / 2f, height / 2f, 0f);
            for (var i = 0; i < facets.Length; i++)
            {
                var (a, b, c) = (facets[i].A, facets[i].B, facets[i].C);
                // The index is what Seen later gives back for a pixel, and it picks the colours in
                // Paint.
                Raster.Draw(i, Vector3.Transform(a, ToPixels), Vector3.Transform(b, ToPixels), Vector3.Transform(c, ToPixels));
            }
        }

        public TriangleRaster Raster { get; }

        /// <summary>Pixels for each metre.</summary>
        public float Scale { get; }

        /// <summary>From the world to pixels, with the depth in metres.</summary>
        public Matrix4x4 ToPixels { get; }
    }
}
