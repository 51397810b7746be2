using System.Numerics;
using Gatehouse.Engine;
using Gatehouse.Engine.Interface;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Wiring;

namespace Gatehouse.Prison.Menus;

/// <summary>A bus that comes along the street of the title picture, waits at the gate and drives on, again and again.</summary>
/// <remarks>It follows the clock alone: two screens that take turns show it at the same place.</remarks>
public sealed class TitleBus : Component, IUpdated
{
    private const float ComingSeconds = 3.5f;
    private const float WaitingSeconds = 3f;
    private const float RoundSeconds = 11f;

    /// <summary>On the way already when the program starts.</summary>
    private const float FirstSecond = 1.2f;

    /// <summary>From out of sight to the gate.</summary>
    private const float Way = 1400f;

    private static readonly Vector2 PictureSize = new(2560f, 1440f);

    /// <summary>Where it waits, from the middle of the picture.</summary>
    private static readonly Vector2 Stop = new(-150f, -394f);

    [Inject]
    private readonly IClock _clock = null!;

    public void Update(float seconds)
    {
        var window = Rectangle.Of(Object.Parent!).Size;
        var zoom = MathF.Max(window.X / PictureSize.X, window.Y / PictureSize.Y);
        var second = (float)((_clock.Time + FirstSecond) % RoundSeconds);
        var (toGo, gone) = (MathF.Max(0f, 1f - (second / ComingSeconds)), MathF.Max(0f, (second - ComingSeconds - WaitingSeconds) / ComingSeconds));
        Rectangle.Of(Object).AnchoredPosition = (Stop + new Vector2(Way * ((gone * gone) - (toGo * toGo)), 0f)) * zoom;
        Object.Scale = new Vector3(zoom);
    }

    protected override void OnStart() => Update(0);
}
