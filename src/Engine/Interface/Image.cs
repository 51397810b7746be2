using Gatehouse.Engine.Interface.Painting;
using Gatehouse.Engine.Scenes;

namespace Gatehouse.Engine.Interface;

/// <summary>A picture, or without one an area of its colour with round corners, shadow and edge.</summary>
public sealed class Image : Graphic
{
    private const float LipDarkness = 0.25f;

    private Sprite? _sprite;
    private float _corners;
    private float _shadow;
    private float _edge;
    private bool _dashed;
    private Color _edgeColor = Color.White;
    private float _amount = 1f;
    private float _lip;

    /// <summary>What to show. Code that finds no picture sets none and shows nothing: see <see cref="IsPicture"/>.</summary>
    [Field]
    public Sprite? Sprite
    {
        get => _sprite;
        set => SetPicture(ref _sprite, value);
    }

    /// <summary>Shows pictures only: without a sprite it stays empty instead of being an area of its colour.</summary>
    [Field]
    public bool IsPicture { get; set; }

    /// <summary>Fills the whole place with the picture, which loses its edges, instead of showing all of it.</summary>
    [Field]
    public bool Covers { get; set; }

    [Field]
    public float Corners
    {
        get => _corners;
        set => SetPicture(ref _corners, value);
    }

    /// <summary>How far the shadow around it reaches.</summary>
    [Field]
    public float Shadow
    {
        get => _shadow;
        set => SetPicture(ref _shadow, value);
    }

    /// <summary>The width of the line along its edge.</summary>
    [Field]
    public float Edge
    {
        get => _edge;
        set => SetPicture(ref _edge, value);
    }

    /// <summary>Breaks the line along the edge into dashes.</summary>
    [Field]
    public bool Dashed
    {
        get => _dashed;
        set => SetPicture(ref _dashed, value);
    }

    [Field]
    public Color EdgeColor
    {
        get => _edgeColor;
        set => SetPicture(ref _edgeColor, value);
    }

    /// <summary>The height of a darker rim below, which makes it stand out like a key.</summary>
    [Field]
    public float Lip
    {
        get => _lip;
        set => SetPicture(ref _lip, value);
    }

    /// <summary>Which part of it is shown, from 0 to 1: of an area from the left, of a picture as a clock's hand goes.</summary>
    [Field]
    public float Amount
    {
        get => _amount;
        set => SetPicture(ref _amount, Math.Clamp(value, 0f, 1f));
    }

    internal override float Measure(int axis) => Sprite?.Size[axis] ?? 0f;

    internal override void Paint(Pen pen)
    {
        var area = Rectangle.AreaOf(Rectangle.Laid);
        if (Sprite is not null)
        {
            pen.Picture(Sprite, area, Color, Covers, Amount);
            return;
        }

        if (IsPicture)
        {
            return;
        }

        if (Shadow > 0f)
        {
            pen.Shadow(area, Corners, Shadow, Shadow / 2f, Color.Black.WithAlpha(0.35f * Color.A / 255f));
        }

        if (Lip > 0f)
        {
            pen.Fill(area, Corners, Color.Lerp(Color, Color.Black with { A = Color.A }, LipDarkness));
            area = area with { Bottom = area.Bottom + Lip, Height = area.Height - Lip };
        }

        pen.Fill(area with { Width = area.Width * Amount }, Corners, Color);
        if (Edge > 0f)
        {
            pen.Outline(area, Corners, Edge, Dashed, EdgeColor);
        }
    }
}
