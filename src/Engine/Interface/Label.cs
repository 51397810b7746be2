using System.Numerics;
using Gatehouse.Engine.Interface.Painting;
using Gatehouse.Engine.Interface.Writing;
using Gatehouse.Engine.Scenes;

namespace Gatehouse.Engine.Interface;

/// <summary>A text. <c>&lt;color=#RRGGBB&gt;</c> colours a part of it; figures are all equally wide.</summary>
public sealed class Label : Graphic
{
    private const float TitleSize = 34f;
    private const float BodySize = 28f;
    private const float LineHeight = 1.25f;

    /// <summary>Smaller letters can't be read: a text that needs them ends outside its place instead.</summary>
    private const float LeastSize = 12f;

    private readonly TextBlock _block = new();
    private string _text = "";
    private Wording _wording = Wording.Read("");
    private float _size = 30f;
    private FontWeight? _weight;
    private bool _wrap;
    private Anchor? _align;
    private int _visibleCharacters = int.MaxValue;
    private float? _blockWidth;

    [Field]
    public string Text
    {
        get => _text;
        set
        {
            value ??= "";
            if (_text != value)
            {
                _text = value;
                _wording = Wording.Read(value);
                ChangeBlock();
            }
        }
    }

    /// <summary>The size of the letters in units, as designers give it. A line is a quarter higher.</summary>
    [Field]
    public float Size
    {
        get => _size;
        set => SetLetters(ref _size, value);
    }

    /// <summary>Larger texts are bolder, if not said otherwise.</summary>
    [Field]
    public FontWeight? Weight
    {
        get => _weight;
        set => SetLetters(ref _weight, value);
    }

    /// <summary>Breaks lines where the rectangle ends.</summary>
    [Field]
    public bool Wrap
    {
        get => _wrap;
        set => SetLetters(ref _wrap, value);
    }

    /// <summary>Where the text lies in its rectangle; as the rectangle itself hangs, if not said.</summary>
    [Field]
    public Anchor? Align
    {
        get => _align;
        set => SetPicture(ref _align, value);
    }

    /// <summary>So many characters are shown, marks not counted.</summary>
    [Field]
    public int VisibleCharacters
    {
        get => _visibleCharacters;
        set => SetPicture(ref _visibleCharacters, value);
    }

    /// <summary>How many characters there are to show.</summary>
    public int CharacterCount => _wording.Text.Length;

    /// <summary>Where its letters stand, seen from the pivot.</summary>
    public Area Written => Write(Rectangle.Area).Place;

    private Vector2 AlignPoint => Align?.ToPoint() ?? (Rectangle.IsListed ? new Vector2(0f, 0.5f) : Rectangle.Pivot);

    private FontWeight UsedWeight => Weight ?? (Size >= TitleSize ? FontWeight.Bold : Size >= BodySize ? FontWeight.SemiBold : FontWeight.Medium);

    /// <summary>Where the caret stands before a character: how far from the left, and how far above the middle of the text.</summary>
    public Vector2 PlaceOf(int character)
    {
        var (block, size, written) = Write(Rectangle.Area);
        var (place, row) = (0f, 0);
        for (var i = 0; i < block.Lines.Length; i++)
        {
            var line = block.Lines[i];
            foreach (var letter in block.Letters[line.Start..line.End])
            {
                if (letter.Character < character)
                {
                    (place, row) = (letter.X + letter.Advance - line.Left, i);
                }
            }
        }

        return new Vector2(place * size, (written.Height / 2f) - ((row + 0.5f) * size * LineHeight));
    }

    /// <summary>The character before which a touch puts the caret.</summary>
    /// <param name="touch">Seen from the pivot.</param>
    public int CharacterAt(Vector2 touch)
    {
        var (block, size, written) = Write(Rectangle.Area);
        var line = block.Lines[(int)Math.Clamp((written.Top - touch.Y) / (size * LineHeight), 0, block.Lines.Length - 1)];
        foreach (var letter in block.Letters[line.Start..line.End])
        {
            if ((letter.X + (letter.Advance / 2f) - line.Left) * size > touch.X - written.Left)
            {
                return letter.Character;
            }
        }

        return line.End < block.Letters.Length ? block.Letters[line.End].Character : CharacterCount;
    }

    internal override float Measure(int axis)
    {
        if (axis == 0)
        {
            return MathF.Ceiling(SetBlock(float.PositiveInfinity).Width * Size);
        }

        return SetBlock(Wrap ? Rectangle.Laid.X : float.PositiveInfinity).Lines.Length * Size * LineHeight;
    }

    internal override void Paint(Pen pen)
    {
        if (_wording.Text.Length == 0)
        {
            return;
        }

        var (block, size, place) = Write(Rectangle.AreaOf(Rectangle.Laid));
        var typeface = pen.Typefaces[UsedWeight];
        var lineHeight = size * LineHeight;
        var baseline = place.Top - ((lineHeight + ((typeface.Ascent - typeface.Descent) * size)) / 2f);
        foreach (var line in block.Lines)
        {
            var left = place.Left + ((place.Width - (line.Width * size)) * AlignPoint.X) - (line.Left * size);
            for (var i = line.Start; i < line.End; i++)
            {
                var letter = block.Letters[i];
                if (letter.Character < VisibleCharacters)
                {
                    var color = _wording.ColorAt(letter.Character) ?? Color;
                    pen.Letter(letter.Typeface, letter.Glyph, size, new Vector2(left + (letter.X * size), baseline + (letter.Y * size)), color);
                }
            }

            baseline -= lineHeight;
        }
    }

    /// <summary>Sets the text in the area of its rectangle. A line that is longer is written smaller.</summary>
    private (TextBlock Block, float Size, Area Place) Write(Area area)
    {
        var block = SetBlock(Wrap ? area.Width : float.PositiveInfinity);

        // In whole sizes: the letters of each are drawn anew.
        var isTooLong = !Wrap && block.Width * Size > area.Width && Size > LeastSize;
        var size = isTooLong ? MathF.Max(LeastSize, MathF.Floor(area.Width / block.Width)) : Size;
        var written = new Vector2(block.Width, block.Lines.Length * LineHeight) * size;
        var corner = new Vector2(area.Left, area.Bottom) + ((area.Size - written) * AlignPoint);
        return (block, size, Area.Between(corner, corner + written));
    }

    private void SetLetters<T>(ref T member, T value)
    {
        if (!EqualityComparer<T>.Default.Equals(member, value))
        {
            member = value;
            ChangeBlock();
        }
    }

    private void ChangeBlock()
    {
        _blockWidth = null;
        MarkPicture();
        if (Object?.Get<FitContent>() is not null)
        {
            MarkLayout();
        }
    }

    private TextBlock SetBlock(float width)
    {
        if (_blockWidth != width)
        {
            // Half a unit of grace: a label as wide as its own text must not break it.
            _block.Set(_wording.Text, Rectangle.Tree!.Canvases.Typefaces, UsedWeight, (width + 0.5f) / Size);
            _blockWidth = width;
        }

        return _block;
    }
}
