using Gatehouse.Engine.Interface.Writing;
using Raylib_cs;
using SkiaSharp;

namespace Gatehouse.Engine.Interface.Painting;

/// <summary>A piece of the atlas: its pixels, and where its lower left corner lies from the point it is drawn at.</summary>
internal readonly record struct Piece(int X, int Y, int Width, int Height, int Left = 0, int Bottom = 0, bool HasColors = false);

/// <summary>
/// One texture with everything that menus are made of: letters, icons, corners, shadows. Each piece is drawn when
/// it is first needed, at the very size at which it is shown, so that nothing is blurred in any window.
/// </summary>
internal sealed class Atlas(SpritePictures pictures, ModelPictures models) : IDisposable
{
    private const int SmallestSize = 2048;
    private const int LargestSize = 8192;

    // Corner pieces have one pixel more in the middle, which is stretched.
    private const int Middle = 1;

    private readonly Dictionary<Key, Piece> _pieces = [];
    private int _size = SmallestSize;
    private int _left;
    private int _top;
    private int _rowHeight;

    /// <summary>The height of what was in use when this edition began; all of it until that is known.</summary>
    private int _used;

    private enum Kind
    {
        Plain,
        Round,
        Outline,
        Dashes,
        Shadow,
        Letter,
        Sprite,
        Live,
    }

    public uint Texture { get; private set; }

    public float TexelSize => 1f / _size;

    /// <summary>Grows whenever the atlas was full and all pieces are drawn anew.</summary>
    public int Edition { get; private set; }

    /// <summary>White without any edge.</summary>
    public Piece Plain => Find(new Key(Kind.Plain), 4, 4, 0, 0, static (canvas, _) => canvas.Clear(SKColors.White));

    /// <summary>A disc whose quarters are corners.</summary>
    public Piece Round(int radius) =>
        Find(new Key(Kind.Round, null, radius), (2 * radius) + Middle, (2 * radius) + Middle, 0, 0, static (canvas, key) =>
        {
            using var paint = new SKPaint { Color = SKColors.White, IsAntialias = true };
            var side = (2 * key.A) + Middle;
            canvas.DrawRoundRect(0, 0, side, side, key.A, key.A, paint);
        });

    public Piece Outline(int radius, int width) =>
        Find(new Key(Kind.Outline, null, radius, width), (2 * radius) + Middle, (2 * radius) + Middle, 0, 0, static (canvas, key) =>
        {
            using var paint = new SKPaint { Color = SKColors.White, IsAntialias = true, IsStroke = true, StrokeWidth = key.B };
            var (half, side) = (key.B / 2f, (2 * key.A) + Middle);
            canvas.DrawRoundRect(half, half, side - key.B, side - key.B, key.A - half, key.A - half, paint);
        });

    /// <summary>A whole outline of dashes: stretched, they would differ.</summary>
    public Piece Dashes(int width, int height, int radius, int line) =>
        Find(new Key(Kind.Dashes, null, width, height, (radius * 256) + line), width, height, 0, 0, static (canvas, key) =>
        {
            var (radius, line) = (key.C / 256, key.C % 256);
            using var dashes = SKPathEffect.CreateDash([line * 5f, line * 4f], 0f);
            using var paint = new SKPaint { Color = SKColors.White, IsAntialias = true, IsStroke = true, StrokeWidth = line, PathEffect = dashes };
            var half = line / 2f;
            canvas.DrawRoundRect(half, half, key.A - line, key.B - line, radius - half, radius - half, paint);
        });

    /// <summary>A soft shadow of a rectangle with round corners, which reaches beyond it by twice its softness.</summary>
    public Piece Shadow(int radius, int softness)
    {
        var side = (2 * (radius + (3 * softness))) + Middle;
        return Find(new Key(Kind.Shadow, null, radius, softness), side, side, 0, 0, static (canvas, key) =>
        {
            using var blur = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, key.B * 0.9f);
            using var paint = new SKPaint { Color = SKColors.White, IsAntialias = true, MaskFilter = blur };
            var (edge, side) = (2 * key.B, (2 * (key.A + key.B)) + Middle);
            canvas.DrawRoundRect(edge, edge, side, side, key.A + key.B, key.A + key.B, paint);
        });
    }

    /// <summary>A letter, drawn for a place that lies so many quarters of a pixel to the right.</summary>
    public Piece Letter(Typeface typeface, ushort glyph, float size, int quarters)
    {
        var key = new Key(Kind.Letter, typeface, glyph, (int)(size * 64f), quarters);
        return _pieces.TryGetValue(key, out var known) ? known : DrawLetter(key, typeface, size);
    }

    /// <summary>The picture in this size. Of one with another shape, the middle is shown as large as the size allows.</summary>
    public Piece Sprite(Sprite sprite, int width, int height)
    {
        var key = new Key(Kind.Sprite, sprite, width, height);
        return _pieces.TryGetValue(key, out var known) ? known : DrawSprite(key, sprite);
    }

    /// <summary>A place for a picture that somebody else draws.</summary>
    public Piece Live(object picture, int width, int height) =>
        Find(new Key(Kind.Live, picture, width, height), width, height, 0, 0, static (_, _) => { });

    /// <summary>Everything that is shown has been painted from this edition, and nothing else.</summary>
    public void NoteUsed() => _used = _top + _rowHeight;

    public void Dispose()
    {
        if (Texture != 0)
        {
            Rlgl.UnloadTexture(Texture);
        }
    }

    private Piece DrawLetter(Key key, Typeface typeface, float size)
    {
        using var font = new SKFont(typeface.Outlines, size) { Subpixel = true, Hinting = SKFontHinting.Slight };
        using var paint = new SKPaint { Color = SKColors.White, IsAntialias = true };
        ReadOnlySpan<ushort> glyphs = [(ushort)key.A];
        font.MeasureText(glyphs, out var box, paint);
        var (left, top) = ((int)MathF.Floor(box.Left) - 1, (int)MathF.Floor(box.Top) - 1);
        var (width, height) = ((int)MathF.Ceiling(box.Right) + 2 - left, (int)MathF.Ceiling(box.Bottom) + 1 - top);
        using var builder = new SKTextBlobBuilder();
        builder.AddRun(glyphs, font, new SKPoint(-left + (key.C / 4f), -top));
        using var blob = builder.Build();
        return Find(key, width, height, left, -top - height, (canvas, _) => canvas.DrawText(blob, 0, 0, paint));
    }

    private Piece DrawSprite(Key key, Sprite sprite) => Find(key, key.A, key.B, 0, 0, (canvas, _) =>
    {
        if (sprite.Model is not null)
        {
            models.Draw(canvas, sprite.Model, key.A, key.B);
        }
        else
        {
            var scale = Math.Max(key.A / sprite.Size.X, key.B / sprite.Size.Y);
            canvas.Translate((key.A - (scale * sprite.Size.X)) / 2f, (key.B - (scale * sprite.Size.Y)) / 2f);
            canvas.Scale(scale);
            pictures.Draw(canvas, sprite);
        }
    });

    private Piece Find(Key key, int width, int height, int left, int bottom, Action<SKCanvas, Key> draw)
    {
        if (_pieces.TryGetValue(key, out var known))
        {
            return known;
        }

        var piece = Reserve(width, height) with { Left = left, Bottom = bottom };
        using var bitmap = new SKBitmap(new SKImageInfo(width + 2, height + 2, SKColorType.Rgba8888, SKAlphaType.Premul));
        using var canvas = new SKCanvas(bitmap);
        canvas.Clear(SKColors.Transparent);
        if (key.Kind == Kind.Plain)
        {
            draw(canvas, key);
        }
        else
        {
            canvas.Translate(1, 1);
            canvas.ClipRect(new SKRect(0, 0, width, height));
            draw(canvas, key);
        }

        canvas.Flush();
        Upload(piece, bitmap);

        // Letters are drawn in white, but smileys bring colours of their own.
        var hasColors = key.Kind == Kind.Letter
            && Array.Exists(bitmap.Pixels, static pixel => pixel.Alpha > 0 && pixel.WithAlpha(255) != SKColors.White);
        piece = piece with { HasColors = hasColors };
        _pieces.Add(key, piece);
        return piece;
    }

    private unsafe void Upload(Piece piece, SKBitmap bitmap) => Rlgl.UpdateTexture(
        Texture, piece.X - 1, piece.Y - 1, bitmap.Width, bitmap.Height, PixelFormat.UncompressedR8G8B8A8, (void*)bitmap.GetPixels());

    /// <summary>Finds room in rows, one below the other, with a clear pixel around each piece.</summary>
    private Piece Reserve(int width, int height)
    {
        if (Texture == 0)
        {
            Begin();
        }

        if (_left + width + 2 > _size)
        {
            (_left, _top, _rowHeight) = (0, _top + _rowHeight, 0);
        }

        if (_top + height + 2 > _size || width + 2 > _size)
        {
            // Full: begin afresh with what is still in use, and with more room if that alone takes more than half of it.
            while (Math.Max(2 * _used, Math.Max(width, height) + 2) > _size && _size < LargestSize)
            {
                _size *= 2;
            }

            Begin();
        }

        var piece = new Piece(_left + 1, _top + 1, width, height);
        _left += width + 2;
        _rowHeight = Math.Max(_rowHeight, height + 2);
        return piece;
    }

    private unsafe void Begin()
    {
        if (Texture != 0)
        {
            Rlgl.UnloadTexture(Texture);
        }

        // Each piece brings a clear edge of its own, so nothing of what lies between them is ever seen.
        Texture = Rlgl.LoadTexture(null, _size, _size, PixelFormat.UncompressedR8G8B8A8, 1);
        Rlgl.TextureParameters(Texture, Rlgl.TEXTURE_MIN_FILTER, Rlgl.TEXTURE_FILTER_LINEAR);
        Rlgl.TextureParameters(Texture, Rlgl.TEXTURE_MAG_FILTER, Rlgl.TEXTURE_FILTER_LINEAR);
        _pieces.Clear();
        (_left, _top, _rowHeight, _used) = (0, 0, 0, _size);
        Edition++;
    }

    private readonly record struct Key(Kind Kind, object? Source = null, int A = 0, int B = 0, int C = 0);
}
