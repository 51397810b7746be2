/*
 * Walks the shown rectangles of a canvas and lets the graphic of each call back into the drawing
 * methods, which append textured corners to the canvas's own triangles. Paint sets the target and
 * the scale, then Turn sets matrix, clip and alpha for one rectangle; the drawing methods read
 * this shared state, so they belong inside a graphic's call from Paint. Lengths arrive in units,
 * are multiplied by the scale, matched with a piece of the atlas and handed to Quad, directly or
 * through Patches, or to Pie. Matrix and clip are applied there, as the last step.
 */
using System.Numerics;
using Gatehouse.Engine.Interface.Writing;

namespace Gatehouse.Engine.Interface.Painting;

/// <summary>Turns what a rectangle shows into triangles. Lengths are units, seen from the rectangle's pivot.</summary>
internal sealed class Pen(Atlas atlas, Typefaces typefaces)
{
    private Triangles _triangles = new();
    /// <summary>
    /// Takes lengths that are already multiplied by the scale, not units, to pixels of the canvas.
    /// </summary>
    private Matrix3x2 _toPixels;
    /// <summary>
    /// In pixels of the canvas, so it is compared with points after the matrix, not before.
    /// </summary>
    private Area _clip;
    private float _scale;
    private float _alpha;

    // Not turned nor scaled, so that edges can be set on whole pixels.
    private bool _isStill;
    /// <summary>
    /// Neither turned, slanted nor mirrored, but perhaps zoomed. Edges stay level, which is what
    /// lets Quad cut at the clip by comparing numbers.
    /// </summary>
    private bool _isUpright;

    public Typefaces Typefaces => typefaces;

    /// <summary>Draws a canvas anew.</summary>
    public void Paint(Canvas canvas)
    {
        // The corners go straight into the canvas's list, so it has to be emptied first or the
        // former picture would remain beneath the new one.
        _triangles = canvas.Triangles;
        _triangles.Clear();
        _scale = canvas.Tree!.Scale;
        foreach (var rectangle in canvas.Shown)
        {
            if (rectangle.Graphic is { } graphic && rectangle.Alpha > 0f && rectangle.Clip is { Width: > 0f, Height: > 0f })
            {
                // Must come before the graphic paints, which would otherwise use the matrix, clip
                // and alpha of the rectangle before it.
                Turn(rectangle);
                graphic.Paint(this);
            }
        }
    }

    /// <summary>An area of one colour, with round corners.</summary>
    public void Fill(Area area, float radius, Color color)
    {
        var pixels = Snap(area);
        var corner = CornerOf(pixels, radius);
        // Without round corners one quad is enough. Its texture is a single point, so the ink
        // alone gives the colour.
        if (corner == 0)
        {
            Quad(pixels, Texel(atlas.Plain), Ink(color));
        }
        else
        {
            Patches(pixels, atlas.Round(corner), corner, Ink(color), hasMiddle: true);
        }
    }

    public void Outline(Area area, float radius, float width, bool isDashed, Color color)
    {
        var pixels = Snap(area);
        // At least one pixel, so that a thin line does not vanish at a small scale: a width of 1
        // at a scale of 0.4 would round to 0.
        var line = Math.Max(1, (int)MathF.Round(width * _scale));
        // The patches at the edges are as thick as the corner, so a corner smaller than the line
        // would cut the line off.
        var corner = Math.Max(line, CornerOf(pixels, radius));
        if (isDashed)
        {
            // Stretching would distort the dashes, so this piece is asked for in the full size of
            // the area and drawn as one quad.
            Quad(pixels, All(atlas.Dashes((int)pixels.Width, (int)pixels.Height, corner, line)), Ink(color));
            return;
        }

        Patches(pixels, atlas.Outline(corner, line), corner, Ink(color), hasMiddle: false);
    }

    /// <summary>A soft shadow around an area, but not behind it.</summary>
    public void Shadow(Area area, float radius, float softness, float depth, Color color)
    {
        var soft = Math.Max(1, (int)MathF.Round(softness * _scale));
        var pixels = Snap(area);
        // Taken before the area grows, because the radius is limited by the size of what casts the
        // shadow.
        var corner = CornerOf(pixels, radius);
        var down = MathF.Round(depth * _scale);
        // Grows by twice the softness on every side and moves down, as y runs upwards. With a
        // softness of 4 pixels, 100 by 40 becomes 116 by 56.
        pixels = new Area(pixels.Left - (2 * soft), pixels.Bottom - (2 * soft) - down, pixels.Width + (4 * soft), pixels.Height + (4 * soft));
        // A corner patch spans the 2 soft outside the edge, the round corner and 1 soft inside: 20
        // for a corner of 8 and a softness of 4. Half the shorter side is the limit, so that
        // opposite corners do not overlap.
        Patches(pixels, atlas.Shadow(corner, soft), Math.Min(corner + (3 * soft), (int)(MathF.Min(pixels.Width, pixels.Height) / 2f)), Ink(color), hasMiddle: false);
    }

    /// <summary>
    /// A picture as large as the area allows without changing its shape, or stretched when it has a border for that. Of one that
    /// is not stretched, only the part is shown that a clock's hand has passed by then.
    /// </summary>
    public void Picture(Sprite sprite, Area area, Color color, bool covers, float amount)
    {
        if (sprite.Stretches)
        {
            var (across, up) = ((int)sprite.Size.X, (int)sprite.Size.Y);
            var whole = atlas.Sprite(sprite, across, up);
            // Reaches from the middle of the outermost texels to the middle of those opposite, so
            // that neighbours in the atlas do not bleed in. Rows run downwards: with 64 of them it
            // starts at 63.5 and goes up by 63, hence the negative height.
            Quad(Snap(area), new Area((whole.X + 0.5f) * atlas.TexelSize, (whole.Y + up - 0.5f) * atlas.TexelSize, (across - 1) * atlas.TexelSize, (1 - up) * atlas.TexelSize), Ink(color));
            return;
        }

        if (sprite.Border > 0f)
        {
            // Border and piece grow by the scale alone, not with the area, so the corners keep
            // their shape while the parts between them stretch.
            var corner = (int)MathF.Round(sprite.Border * _scale);
            var whole = atlas.Sprite(sprite, (int)MathF.Round(sprite.Size.X * _scale), (int)MathF.Round(sprite.Size.Y * _scale));
            Patches(Snap(area), whole, corner, Ink(color), hasMiddle: true);
            return;
        }

        // The smaller ratio wins, so that both sides fit: 40 by 20 in an area of 100 by 100 gives
        // 2.5, thus 100 by 50.
        var fit = covers ? new Vector2(area.Width, area.Height) : MathF.Min(area.Width / sprite.Size.X, area.Height / sprite.Size.Y) * sprite.Size;
        var (width, height) = ((int)MathF.Round(fit.X * _scale), (int)MathF.Round(fit.Y * _scale));
        if (width > 0 && height > 0)
        {
            var piece = atlas.Sprite(sprite, width, height);
            var low = Snap(new Area(area.Center.X - (fit.X / 2f), area.Center.Y - (fit.Y / 2f), fit.X, fit.Y));
            // Only the lower left corner is taken from Snap. It rounds both edges by themselves,
            // so 0.3 to 10.7 would become 11 pixels wide for a piece of 10, and the picture would
            // blur.
            var pixels = new Area(low.Left, low.Bottom, width, height);
            if (amount < 1f)
            {
                Pie(pixels, All(piece), Ink(color), amount);
            }
            else
            {
                Quad(pixels, All(piece), Ink(color));
            }
        }
    }

    /// <summary>Shows a place of the atlas that is drawn on anew in each frame.</summary>
    public Piece Live(object picture, Area area, Color color)
    {
        var pixels = Snap(area);
        var piece = atlas.Live(picture, (int)pixels.Width, (int)pixels.Height);
        Quad(pixels, All(piece), Ink(color));
        return piece;
    }

    public void Letter(Typeface typeface, ushort glyph, float size, Vector2 at, Color color)
    {
        var (x, y) = (at.X * _scale, at.Y * _scale);
        var quarters = 0;
        if (_isStill)
        {
            // Counts in quarters of a pixel: at 12.6 it is 50, so the letter is placed at 12 and
            // the atlas is asked for the variant of quarter 2. Floor and the mask also agree left
            // of zero, where -1 gives pixel -1 and quarter 3.
            var exact = MathF.Floor((x + _toPixels.M31) * 4f);
            quarters = (int)exact & 3;
            x = MathF.Floor(exact / 4f) - _toPixels.M31;
            y = MathF.Round(y + _toPixels.M32) - _toPixels.M32;
        }

        var piece = atlas.Letter(typeface, glyph, size * _scale, quarters);
        // A glyph with colours of its own takes just the alpha of the text; white leaves the rest
        // as it is.
        Quad(new Area(x + piece.Left, y + piece.Bottom, piece.Width, piece.Height), All(piece), Ink(piece.HasColors ? Color.White with { A = color.A } : color));
    }

    /// <summary>
    /// Rounds the radius to pixels, but to no more than half the shorter side: a radius of 20 in 25
    /// by 40 pixels gives 12.
    /// </summary>
    private int CornerOf(Area pixels, float radius) =>
        (int)MathF.Min(MathF.Round(radius * _scale), MathF.Min(pixels.Width, pixels.Height) / 2f);

    private void Turn(Rectangle rectangle)
    {
        _toPixels = rectangle.ToCanvas;
        _isUpright = _toPixels is { M12: 0f, M21: 0f, M11: > 0f, M22: > 0f };
        _isStill = _isUpright && _toPixels is { M11: 1f, M22: 1f };
        // Areas are scaled before they meet the matrix, so its translation must be scaled too. At
        // a scale of 2, a place of 10 and an edge at 3 give 20 + 6 = 26.
        _toPixels.Translation *= _scale;
        _alpha = rectangle.Alpha;
        var clip = rectangle.Clip;
        _clip = new Area(clip.Left * _scale, clip.Bottom * _scale, clip.Width * _scale, clip.Height * _scale);
    }

    /// <summary>The area in pixels, its edges on whole ones.</summary>
    private Area Snap(Area area)
    {
        var (low, high) = (new Vector2(area.Left, area.Bottom) * _scale, new Vector2(area.Right, area.Top) * _scale);
        if (_isStill)
        {
            var at = _toPixels.Translation;
            // Rounds where the edge lands on the canvas, then takes the translation off again
            // because Quad adds it. An edge at 4.5 with a translation of 10.25 lands at 14.75, so
            // it becomes 4.75 and ends at 15.
            low = Round(low + at) - at;
            high = Round(high + at) - at;
        }

        return Area.Between(low, high);
    }

    /// <summary>
    /// MathF.Round would send halves to the even number, 0.5 to 0 but 1.5 to 2, so equal widths
    /// could differ by place. This sends each half up.
    /// </summary>
    private static Vector2 Round(Vector2 point) => new(MathF.Floor(point.X + 0.5f), MathF.Floor(point.Y + 0.5f));

    /// <summary>The colour times its alpha, as the atlas has it.</summary>
    private Color Ink(Color color)
    {
        // Joins the colour's alpha with the rectangle's. Fractions are cut off: full red at half
        // alpha becomes 127, and a very faint colour ends at 0, which Quad leaves out.
        var alpha = color.A * _alpha / 255f;
        return new Color((byte)(color.R * alpha), (byte)(color.G * alpha), (byte)(color.B * alpha), (byte)(255f * alpha));
    }

    // The texture's rows run downwards, the screen's upwards.
    private Area All(Piece piece) => new(
        piece.X * atlas.TexelSize, (piece.Y + piece.Height) * atlas.TexelSize, piece.Width * atlas.TexelSize, -piece.Height * atlas.TexelSize);

    private Area Texel(Piece piece) => new((piece.X + 1f) * atlas.TexelSize, (piece.Y + 1f) * atlas.TexelSize, 0f, 0f);

    /// <summary>Draws a piece in nine parts: the corners as they are, the rest stretched.</summary>
    private void Patches(Area area, Piece piece, int corner, Color ink, bool hasMiddle)
    {
        Span<float> x = [area.Left, area.Left + corner, area.Right - corner, area.Right];
        // Runs from top to bottom, unlike x, to keep step with the rows of the texture in v.
        Span<float> y = [area.Top, area.Top - corner, area.Bottom + corner, area.Bottom];
        Span<float> u = [piece.X, piece.X + corner, piece.X + piece.Width - corner, piece.X + piece.Width];
        Span<float> v = [piece.Y, piece.Y + corner, piece.Y + piece.Height - corner, piece.Y + piece.Height];
        for (var row = 0; row < 3; row++)
        {
            for (var column = 0; column < 3; column++)
            {
                var isMiddle = row == 1 && column == 1;
                // Strips without extent are skipped, as when two corners of 10 fill a width of 20.
                if ((isMiddle && !hasMiddle) || x[column + 1] <= x[column] || y[row] <= y[row + 1])
                {
                    continue;
                }

                var (left, right) = column == 1 ? Inside(u[1], u[2]) : (u[column], u[column + 1]);
                var (top, bottom) = row == 1 ? Inside(v[1], v[2]) : (v[row], v[row + 1]);
                Quad(
                    Area.Between(new Vector2(x[column], y[row + 1]), new Vector2(x[column + 1], y[row])),
                    new Area(left * atlas.TexelSize, bottom * atlas.TexelSize, (right - left) * atlas.TexelSize, (top - bottom) * atlas.TexelSize),
                    ink);
            }
        }
    }

    // Half a pixel inwards, so that the corners do not bleed into what is stretched.
    private static (float Low, float High) Inside(float low, float high) => (low + 0.5f, MathF.Max(low + 0.5f, high - 0.5f));

    /// <summary>Adds a part of a rectangle, from noon on. It is shown as long as its middle is.</summary>
    private void Pie(Area area, Area texture, Color ink, float amount)
    {
        // Pie does not cut at the clip; the whole picture shows or none of it.
        var middle = At(Vector2.Zero);
        if (!_clip.Contains(new Vector2(middle.X, middle.Y)))
        {
            return;
        }

        // The border is straight from each corner to the next.
        for (var (from, to) = (0f, 0.125f); from < amount; (from, to) = (to, to + 0.25f))
        {
            // The middle is given twice, so the second triangle of the four corners is empty. The
            // later point comes first because the hand runs clockwise, while Quad goes round the
            // other way. For an amount of 0.5 the wedges end at 0.125, 0.375 and 0.5.
            _triangles.Add(middle, At(OnBorder(MathF.Min(to, amount))), At(OnBorder(from)), middle);
        }

        Corner At(Vector2 place)
        {
            var (x, y) = ((place.X + 1f) / 2f, (place.Y + 1f) / 2f);
            var point = Vector2.Transform(new Vector2(area.Left + (x * area.Width), area.Bottom + (y * area.Height)), _toPixels);
            return new Corner(point.X, point.Y, texture.Left + (x * texture.Width), texture.Bottom + (y * texture.Height), ink);
        }
    }

    /// <summary>Where a clock's hand meets the border of a square that reaches from -1 to 1.</summary>
    private static Vector2 OnBorder(float turn)
    {
        // Sine as x and cosine as y put 0 at noon and run clockwise. An eighth of a turn gives
        // 0.707 twice, which the division brings to the corner (1, 1).
        var (x, y) = MathF.SinCos(turn * MathF.Tau);
        return new Vector2(x, y) / MathF.Max(MathF.Abs(x), MathF.Abs(y));
    }

    /// <summary>Adds a rectangle, cut where the clip ends. Only what is turned is not cut.</summary>
    private void Quad(Area area, Area texture, Color ink)
    {
        if (ink.A == 0)
        {
            return;
        }

        if (!_isUpright)
        {
            var (a, b) = (Vector2.Transform(new Vector2(area.Left, area.Bottom), _toPixels), Vector2.Transform(new Vector2(area.Right, area.Bottom), _toPixels));
            var (c, d) = (Vector2.Transform(new Vector2(area.Right, area.Top), _toPixels), Vector2.Transform(new Vector2(area.Left, area.Top), _toPixels));
            if (_clip.Contains((a + c) / 2f))
            {
                _triangles.Add(
                    new Corner(a.X, a.Y, texture.Left, texture.Bottom, ink),
                    new Corner(b.X, b.Y, texture.Right, texture.Bottom, ink),
                    new Corner(c.X, c.Y, texture.Right, texture.Top, ink),
                    new Corner(d.X, d.Y, texture.Left, texture.Top, ink));
            }

            return;
        }

        var left = (area.Left * _toPixels.M11) + _toPixels.M31;
        var right = (area.Right * _toPixels.M11) + _toPixels.M31;
        var bottom = (area.Bottom * _toPixels.M22) + _toPixels.M32;
        var top = (area.Top * _toPixels.M22) + _toPixels.M32;
        var (x0, x1) = (MathF.Max(left, _clip.Left), MathF.Min(right, _clip.Right));
        var (y0, y1) = (MathF.Max(bottom, _clip.Bottom), MathF.Min(top, _clip.Top));
        // Also catches areas without width or height, which would divide by zero below.
        if (x0 >= x1 || y0 >= y1)
        {
            return;
        }

        var (u, v) = (texture.Width / (right - left), texture.Height / (top - bottom));
        // Moves the texture along with the cut: if a fifth of the width is clipped on the left, u0
        // starts a fifth further in, so the picture is cropped, not squeezed.
        var (u0, u1) = (texture.Left + ((x0 - left) * u), texture.Right - ((right - x1) * u));
        var (v0, v1) = (texture.Bottom + ((y0 - bottom) * v), texture.Top - ((top - y1) * v));
        _triangles.Add(new Corner(x0, y0, u0, v0, ink), new Corner(x1, y0, u1, v0, ink), new Corner(x1, y1, u1, v1, ink), new Corner(x0, y1, u0, v1, ink));
    }
}
