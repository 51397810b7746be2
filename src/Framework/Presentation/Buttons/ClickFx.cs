using System.Numerics;
using Gatehouse.Engine.Interface;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Tweens;

namespace Gatehouse.Framework.Presentation.Buttons;

/// <summary>Small pictures that fly out of a button at a click, and fade.</summary>
public sealed class ClickFx : Component
{
    private const float Duration = 0.45f;

    /// <summary>How far they fly, as a part of the way to the button's edge.</summary>
    private const float Reach = 1.15f;

    [Field]
    private readonly AlphaGroup _group = null!;

    [Field]
    private readonly Image[] _pieces = [];

    public void Play()
    {
        Tween.KillAll(this);
        Object.Active = true;
        _group.Alpha = 1;
        var flight = new Sequence().For(this).Insert(0, _group.FadeTo(0, Duration).With(Ease.InQuad));
        for (var i = 0; i < _pieces.Length; i++)
        {
            var (y, x) = MathF.SinCos(MathF.Tau * (i + 0.5f) / _pieces.Length);
            var edge = _group.Rectangle.Area.Size / 2;
            _pieces[i].Rectangle.AnchoredPosition = Vector2.Zero;
            flight.Insert(0, _pieces[i].Rectangle.MoveTo(new Vector2(x, y) * edge * Reach, Duration).With(Ease.OutQuad));
        }

        flight.Call(() => Object.Active = false);
    }

    /// <summary>A button that goes meanwhile takes them with it.</summary>
    protected override void OnDeactivate() => Object.Active = false;
}
