using System.Numerics;
using Gatehouse.Engine.Interface.Pointing;
using Gatehouse.Engine.Scenes;

namespace Gatehouse.Engine.Interface;

/// <summary>
/// A bar that shows a value. The first part in it is the filling. Where the player may move it, the second one is the handle.
/// </summary>
public sealed class Slider : InterfacePart, IPointerDown, IDrag
{
    private float _value;
    private float _minimum;
    private float _maximum = 1f;

    public event Action<float>? Changed;

    [Field]
    public float Minimum
    {
        get => _minimum;
        set
        {
            _minimum = value;
            Show();
        }
    }

    [Field]
    public float Maximum
    {
        get => _maximum;
        set
        {
            _maximum = value;
            Show();
        }
    }

    [Field]
    public float Value
    {
        // Scene files may name it before its range.
        get => Math.Clamp(_value, Minimum, Math.Max(Minimum, Maximum));
        set
        {
            var before = Value;
            _value = value;
            if (Value != before)
            {
                Show();
                Changed?.Invoke(Value);
            }
        }
    }

    /// <summary>The player may move it. Otherwise touches go through.</summary>
    [Field]
    public bool Interactable
    {
        get;
        set
        {
            field = value;
            if (Object.Get<Graphic>() is { } ground)
            {
                ground.Touch = value;
            }
        }
    }

    /// <summary>The filling's colour when it is empty; none keeps the filling's own.</summary>
    [Field]
    public Color? LowColor { get; set; }

    /// <summary>When it is half full; none mixes the other two.</summary>
    [Field]
    public Color? MiddleColor { get; set; }

    [Field]
    public Color? HighColor { get; set; }

    private float Part => Maximum > Minimum ? (Value - Minimum) / (Maximum - Minimum) : 0f;

    public void OnPointerDown(PointerEvent pointer) => Follow(pointer);

    public void OnDrag(PointerEvent pointer) => Follow(pointer);

    protected override void OnActivate()
    {
        base.OnActivate();
        Show();
    }

    private void Follow(PointerEvent pointer)
    {
        if (Interactable && AlphaGroup.LetsReact(Object))
        {
            var area = Rectangle.Area;
            var end = area.Height / 2f;
            var part = (Rectangle.FromScreen(pointer.Position).X - area.Left - end) / MathF.Max(1f, area.Width - (2f * end));
            Value = Minimum + (Math.Clamp(part, 0f, 1f) * (Maximum - Minimum));
        }
    }

    private void Show()
    {
        if (!IsActive || Object.Children.Count == 0)
        {
            return;
        }

        var filling = Rectangle.Of(Object.Children[0]);

        // Its ends are round, so the filling is never shorter than the bar is high. What the last layout gave will do:
        // asking for the size now would lay out everything once for each bar that moves.
        var height = Rectangle.Laid.Y > 0f ? Rectangle.Laid.Y : Rectangle.Size.Y;
        filling.Object.Active = Part > 0f;
        (filling.AnchorMin, filling.AnchorMax) = (Vector2.Zero, new Vector2(Part, 1f));
        (filling.OffsetMin, filling.OffsetMax) = (Vector2.Zero, new Vector2(height * (1f - Part), 0f));
        if (LowColor is { } low && HighColor is { } high && filling.Object.Get<Graphic>() is { } graphic)
        {
            graphic.Color = MiddleColor is not { } middle ? Blend(low, high, Part)
                : Part < 0.5f ? Blend(low, middle, Part * 2f)
                : Blend(middle, high, (Part * 2f) - 1f);
        }

        if (Interactable && Object.Children.Count > 1 && Object.Children[1].Get<Rectangle>() is { } handle)
        {
            (handle.AnchorMin, handle.AnchorMax) = (new Vector2(Part, 0.5f), new Vector2(Part, 0.5f));
            handle.AnchoredPosition = new Vector2(height * (0.5f - Part), 0f);
        }
    }

    /// <summary>A mixture as bright as its colours: green and amber give yellow, not olive.</summary>
    private static Color Blend(Color low, Color high, float part)
    {
        static float Brightness(Color color) => Math.Max(color.R, Math.Max(color.G, color.B));
        var mixed = Color.Lerp(low, high, part);
        var gain = float.Lerp(Brightness(low), Brightness(high), part) / MathF.Max(1f, Brightness(mixed));
        return new Color((byte)(mixed.R * gain), (byte)(mixed.G * gain), (byte)(mixed.B * gain), mixed.A);
    }
}
