using System.Numerics;

namespace Gatehouse.Engine.Drawing;

/// <summary>The light of the world at each time of the day. The game's clock sets <see cref="CyclePosition"/>.</summary>
public sealed class Daylight
{
    /// <summary>So much of a day passes from one step of the sun to the next.</summary>
    public const float Step = 1f / 720f;

    // Lamps grow bright within an hour.
    private const float LampsOn = 18.7f;
    private const float LampsOff = 6.4f;

    // The sun gives way to the moon while neither shines.
    private const float NightEnd = 5.6f;
    private const float NightStart = 19.6f;

    // Hour, sun, light from above, light from below, haze far away.
    private static readonly (float Hour, Vector3 Sun, Vector3 Sky, Vector3 Earth, Vector3 Haze)[] Hours =
    [
        (0, new(0.17f, 0.21f, 0.36f), new(0.24f, 0.28f, 0.44f), new(0.18f, 0.19f, 0.30f), new(0.13f, 0.16f, 0.29f)),
        (5, new(0.17f, 0.21f, 0.36f), new(0.24f, 0.28f, 0.44f), new(0.18f, 0.19f, 0.30f), new(0.13f, 0.16f, 0.29f)),
        (NightEnd, new(0.04f, 0.04f, 0.05f), new(0.37f, 0.41f, 0.61f), new(0.30f, 0.30f, 0.38f), new(0.52f, 0.50f, 0.60f)),
        (6.2f, new(0.98f, 0.70f, 0.40f), new(0.40f, 0.43f, 0.57f), new(0.37f, 0.33f, 0.34f), new(0.94f, 0.78f, 0.66f)),
        (8, new(0.97f, 0.77f, 0.47f), new(0.40f, 0.45f, 0.57f), new(0.41f, 0.37f, 0.33f), new(0.82f, 0.84f, 0.80f)),
        (12, new(0.77f, 0.67f, 0.47f), new(0.41f, 0.47f, 0.58f), new(0.43f, 0.39f, 0.35f), new(0.68f, 0.82f, 0.88f)),
        (17, new(0.94f, 0.76f, 0.46f), new(0.40f, 0.45f, 0.57f), new(0.42f, 0.37f, 0.33f), new(0.86f, 0.82f, 0.72f)),
        (19, new(1.10f, 0.80f, 0.40f), new(0.40f, 0.42f, 0.55f), new(0.39f, 0.33f, 0.33f), new(0.95f, 0.75f, 0.53f)),
        (NightStart, new(0.04f, 0.04f, 0.05f), new(0.37f, 0.41f, 0.61f), new(0.30f, 0.30f, 0.38f), new(0.54f, 0.50f, 0.59f)),
        (20.3f, new(0.17f, 0.21f, 0.36f), new(0.22f, 0.25f, 0.42f), new(0.17f, 0.17f, 0.28f), new(0.20f, 0.21f, 0.36f)),
        (24, new(0.17f, 0.21f, 0.36f), new(0.24f, 0.28f, 0.44f), new(0.18f, 0.19f, 0.30f), new(0.13f, 0.16f, 0.29f)),
    ];

    /// <summary>How much of each colour a floor keeps in the shade.</summary>
    public Vector3 ShadeOnFloor => SkyColor / (SkyColor + (SunColor * SunDirection.Y));

    private float _cyclePosition;
    private float _stepPosition = -1;

    public Daylight() => CyclePosition = 10f / 24f;

    /// <summary>The time of the day from 0, midnight, to 1.</summary>
    public float CyclePosition
    {
        get => _cyclePosition;
        set
        {
            _cyclePosition = value - MathF.Floor(value);
            var hour = _cyclePosition * 24f;
            Shine(hour);
            if (MathF.Abs(_cyclePosition - _stepPosition) >= Step)
            {
                _stepPosition = _cyclePosition;
                SunDirection = DirectionAt(hour);
                Changes++;
            }
        }
    }

    /// <summary>Grows with each step of the sun: whatever is drawn once and kept is out of date.</summary>
    public int Changes { get; private set; }

    /// <summary>From the world towards the sun or the moon. Colours change in every frame, this only in steps: each needs new shadows.</summary>
    public Vector3 SunDirection { get; private set; }

    public Vector3 SunColor { get; private set; }

    public Vector3 SkyColor { get; private set; }

    public Vector3 EarthColor { get; private set; }

    public Vector3 HazeColor { get; private set; }

    /// <summary>0 by day, 1 when lamps are all the light there is.</summary>
    public float Darkness { get; private set; }

    private void Shine(float hour)
    {
        var next = 1;
        while (Hours[next].Hour < hour)
        {
            next++;
        }

        var (from, to) = (Hours[next - 1], Hours[next]);
        var t = (hour - from.Hour) / (to.Hour - from.Hour);
        SunColor = Vector3.Lerp(from.Sun, to.Sun, t);
        SkyColor = Vector3.Lerp(from.Sky, to.Sky, t);
        EarthColor = Vector3.Lerp(from.Earth, to.Earth, t);
        HazeColor = Vector3.Lerp(from.Haze, to.Haze, t);
        Darkness = Math.Clamp(hour > 12 ? hour - LampsOn : LampsOff - hour, 0f, 1f);
    }

    // The sun goes from east over south to west, never quite overhead; the moon stands still.
    private static Vector3 DirectionAt(float hour)
    {
        if (hour is < NightEnd or > NightStart)
        {
            return Vector3.Normalize(new Vector3(-0.55f, 0.95f, -0.5f));
        }

        var way = (hour - NightEnd) / (NightStart - NightEnd);
        var (sin, cos) = MathF.SinCos(way * MathF.PI);
        return Vector3.Normalize(new Vector3(0.75f * cos, 0.5f + (0.45f * sin), -0.5f - (0.25f * sin)));
    }
}
