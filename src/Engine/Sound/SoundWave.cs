namespace Gatehouse.Engine.Sound;

/// <summary>A finished sound: left and right samples in turn, between -1 and 1.</summary>
public sealed class SoundWave(float[] samples)
{
    public const int Rate = 44_100;

    /// <summary>How loud the loudest tenth of a second of every sound is made. It leaves room for others beside it.</summary>
    private const float CommonLoudness = 0.18f;
    private const int LoudnessWindow = Rate / 10 * 2;
    private const float Faintest = 1e-6f;

    public float[] Samples { get; } = samples;

    /// <summary>By which part of its pitch a play may be higher or lower. A voice that never changes sounds like a machine, a bell that does is out of tune.</summary>
    public float Unevenness { get; set; }

    public float Seconds => Samples.Length / 2f / Rate;

    /// <summary>The loudest tenth of a second, as the ear takes short sounds together.</summary>
    public float Loudness
    {
        get
        {
            var window = new float[LoudnessWindow];
            double sum = 0, loudest = 0;
            for (var i = 0; i < Samples.Length; i++)
            {
                ref var heard = ref window[i % LoudnessWindow];
                sum -= heard;
                heard = Samples[i] * Samples[i];
                sum += heard;
                loudest = Math.Max(loudest, sum);
            }

            return (float)Math.Sqrt(loudest / LoudnessWindow);
        }
    }

    /// <summary>Brings a short sound to the loudness that all of them share, or so many decibels beside it.</summary>
    public SoundWave Level(float decibels) => Amplify(Speaker.Volume(decibels) * CommonLoudness / Math.Max(Loudness, Faintest));

    /// <summary>Makes the whole sound so loud on average, as the ear takes music.</summary>
    public SoundWave LevelMusic(float average) => Amplify(average / Math.Max(MathF.Sqrt(Samples.Average(sample => sample * sample)), Faintest));

    private SoundWave Amplify(float gain)
    {
        for (var i = 0; i < Samples.Length; i++)
        {
            Samples[i] *= gain;
        }

        return this;
    }

    /// <summary>Adds a tone at a time, from the left (-1) to the right (1).</summary>
    internal void Add(ReadOnlySpan<float> tone, double seconds, float level, float side = 0)
    {
        var angle = (side + 1) * MathF.PI / 4;
        var (left, right) = (level * MathF.Cos(angle), level * MathF.Sin(angle));
        var start = (int)(seconds * Rate) * 2;
        var count = Math.Min(tone.Length, (Samples.Length - start) / 2);
        for (var i = 0; i < count; i++)
        {
            Samples[start + (2 * i)] += tone[i] * left;
            Samples[start + (2 * i) + 1] += tone[i] * right;
        }
    }

    internal static SoundWave Silence(double seconds) => new(new float[(int)(seconds * Rate) * 2]);
}
