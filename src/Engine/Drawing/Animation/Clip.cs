using System.Numerics;

namespace Gatehouse.Engine.Drawing.Animation;

/// <summary>What a clip does at its end.</summary>
public enum ClipEnd
{
    /// <summary>Goes back to what the object does by itself.</summary>
    Rest,
    Loop,
    Hold,

    /// <summary>Goes on with <see cref="Clip.Next"/>.</summary>
    Next,

    /// <summary>Switches the object off. Switched on, it begins anew.</summary>
    Off,
}

/// <summary>A named movement of an object and its parts.</summary>
public sealed class Clip(string name, float seconds)
{
    public string Name { get; } = name;

    public float Seconds { get; } = seconds;

    public ClipEnd End { get; internal set; }

    public string Next { get; internal set; } = "";

    /// <summary>The objects above are told when it is left.</summary>
    public bool Informs { get; internal set; }

    /// <summary>The model in the right hand, or none.</summary>
    public string Held { get; internal set; } = "";

    internal List<Track> Tracks { get; } = [];

    /// <summary>The time within the clip after so many seconds.</summary>
    public float TimeAt(double seconds) => (float)(End == ClipEnd.Loop ? seconds % Seconds : Math.Min(seconds, Seconds));
}

/// <summary>What a track changes.</summary>
internal enum TrackKind
{
    Turn,
    Move,
    Size,
}

/// <summary>How one part turns, moves or grows through a clip: smoothly from key to key, perhaps so many seconds later than written.</summary>
internal sealed record Track(string Part, TrackKind Kind, IReadOnlyList<(float Time, Vector3 Value)> Keys, float Later = 0)
{
    public Vector3 At(float time, Clip clip)
    {
        time = clip.End == ClipEnd.Loop ? (time - Later + clip.Seconds) % clip.Seconds : Math.Max(0, time - Later);
        var next = 0;
        while (next < Keys.Count && Keys[next].Time <= time)
        {
            next++;
        }

        var (a, b) = (Key(next - 1, clip), Key(next, clip));
        if (b.Time - a.Time < 1e-4f)
        {
            return b.Value;
        }

        // Through each key at the speed that its neighbours give it, but still at both ends.
        var length = b.Time - a.Time;
        var slopeA = HasSlope(next - 1, clip) ? Slope(Key(next - 2, clip), b) * length : Vector3.Zero;
        var slopeB = HasSlope(next, clip) ? Slope(a, Key(next + 1, clip)) * length : Vector3.Zero;
        return Hermite(a.Value, slopeA, b.Value, slopeB, (time - a.Time) / length);
    }

    private bool HasSlope(int index, Clip clip) => clip.End == ClipEnd.Loop || (index > 0 && index < Keys.Count - 1);

    private static Vector3 Slope((float Time, Vector3 Value) from, (float Time, Vector3 Value) to) =>
        to.Time - from.Time < 1e-4f ? Vector3.Zero : (to.Value - from.Value) / (to.Time - from.Time);

    private static Vector3 Hermite(Vector3 a, Vector3 slopeA, Vector3 b, Vector3 slopeB, float t)
    {
        var (t2, t3) = (t * t, t * t * t);
        return (a * ((2 * t3) - (3 * t2) + 1)) + (slopeA * (t3 - (2 * t2) + t)) + (b * ((3 * t2) - (2 * t3))) + (slopeB * (t3 - t2));
    }

    // A loop goes on beyond its ends, anything else stands still there.
    private (float Time, Vector3 Value) Key(int index, Clip clip)
    {
        if (clip.End != ClipEnd.Loop)
        {
            return index < 0 ? (0, Keys[0].Value) : index >= Keys.Count ? (clip.Seconds, Keys[^1].Value) : Keys[index];
        }

        // A key at the loop's end is the first one again, perhaps a whole turn further.
        var (first, last) = (Keys[0], Keys[^1]);
        var (count, further) = last.Time - first.Time < clip.Seconds ? (Keys.Count, Vector3.Zero) : (Keys.Count - 1, last.Value - first.Value);
        var rounds = (int)MathF.Floor((float)index / count);
        var key = Keys[index - (rounds * count)];
        return (key.Time + (rounds * clip.Seconds), key.Value + (rounds * further));
    }
}
