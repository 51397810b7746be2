namespace Gatehouse.Engine.Sound;

public enum WaveForm
{
    Sine,
    Triangle,
    Saw,
    Noise,
    String,
}

/// <summary>How a tone sounds and fades. Times are seconds, pitches hertz; a 0 leaves that part out.</summary>
public record Instrument
{
    private const float ShortestAttack = 0.002f;
    private const float ShortestRelease = 0.005f;

    public WaveForm Wave { get; init; }

    public float Attack { get; init; } = ShortestAttack;

    /// <summary>The time in which the tone falls to 37 %. Without it the tone stays as loud as it is.</summary>
    public float Decay { get; init; }

    /// <summary>How long the tone takes to end after its written length.</summary>
    public float Release { get; init; } = ShortestRelease;

    /// <summary>How many waves sound together, each a little beside the next one's pitch.</summary>
    public int Voices { get; init; } = 1;

    /// <summary>The distance between two voices, as a part of the pitch.</summary>
    public float Spread { get; init; } = 0.003f;

    /// <summary>The octave above sounds with it, this loud.</summary>
    public float Octave { get; init; }

    /// <summary>A second sine, this many times as high, swings the phase. It makes a bell.</summary>
    public float Swing { get; init; }

    public float SwingDepth { get; init; } = 1;

    /// <summary>The pitch at which the tone arrives after <see cref="BendTime"/>.</summary>
    public float BendTo { get; init; }

    public float BendTime { get; init; } = 0.1f;

    /// <summary>The pitch swings up and down by this part of itself, once the tone has been held for a moment.</summary>
    public float Vibrato { get; init; }

    public float LowPass { get; init; }

    public float HighPass { get; init; }

    /// <summary>Plays one tone.</summary>
    public float[] Play(double frequency, double seconds, Random random)
    {
        var length = (int)((seconds + Release) * SoundWave.Rate);
        var samples = new float[length];
        if (Wave == WaveForm.String)
        {
            Pluck(samples, frequency);
        }
        else
        {
            var bend = BendTo > 0 ? BendTo / frequency : 1;
            for (var voice = 0; voice < Voices; voice++)
            {
                // One leads with the written pitch. If all were as loud, they would cancel out, and a held tone vanish and come back.
                const float Follower = 0.25f;
                var level = (voice == 0 ? 1 : Follower) / (1 + (Follower * (Voices - 1)));
                var beside = (voice + 1) / 2 * (voice % 2 == 1 ? Spread : -Spread);
                AddVoice(samples, frequency * (1 + beside), bend, voice, level, random);
                if (Octave > 0)
                {
                    AddVoice(samples, frequency * (1 + beside) * 2, bend, voice, level * Octave, random);
                }
            }
        }

        Filter(samples);
        Shape(samples, seconds);
        return samples;
    }

    // A sweep through all pitches runs round a loop as long as one wave, and loses its edge at each turn.
    // Noise would do so as well, but make each note another loudness.
    private static void Pluck(float[] samples, double frequency)
    {
        const float Loss = 0.997f;
        const double TurnOfAverage = 0.5;
        var turn = (SoundWave.Rate / frequency) - TurnOfAverage;
        var loop = new float[(int)turn];
        for (var i = 0; i < loop.Length; i++)
        {
            loop[i] = MathF.Sin(MathF.PI / 2 * i * i / loop.Length);
        }

        // A string swings around its rest.
        var middle = loop.Average();
        for (var i = 0; i < loop.Length; i++)
        {
            loop[i] -= middle;
        }

        // The rest of the wave's length, less than one sample, comes from an all-pass filter. Without it high notes are out of tune.
        var rest = (float)((1 - (turn - loop.Length)) / (1 + (turn - loop.Length)));
        float before = 0, averageBefore = 0, tuned = 0;
        for (int i = 0, at = 0; i < samples.Length; i++, at = at + 1 == loop.Length ? 0 : at + 1)
        {
            samples[i] = loop[at];
            var average = Loss * 0.5f * (loop[at] + before);
            before = loop[at];
            tuned = (rest * (average - tuned)) + averageBefore;
            averageBefore = average;
            loop[at] = tuned;
        }
    }

    private void AddVoice(float[] samples, double frequency, double bend, int voice, float level, Random random)
    {
        // Voices that began together would start with a bump.
        const double PhaseBetweenVoices = 0.37;
        double phase = voice * PhaseBetweenVoices, swing = 0;
        for (var i = 0; i < samples.Length; i++)
        {
            var time = (double)i / SoundWave.Rate;
            var pitch = bend != 1 ? frequency * Math.Pow(bend, Math.Min(1, time / Math.Max(BendTime, ShortestAttack))) : frequency;
            var step = pitch * (Vibrato > 0 ? 1 + VibratoAt(time) : 1) / SoundWave.Rate;
            phase += step;
            phase -= Math.Floor(phase);
            samples[i] += level * Wave switch
            {
                WaveForm.Triangle => (float)(1 - (4 * Math.Abs(phase - 0.5))),
                WaveForm.Saw => (float)((2 * phase) - 1 - Edge(phase, step)),
                WaveForm.Noise => (random.NextSingle() * 2) - 1,
                _ when Swing > 0 => (float)Math.Sin(Math.Tau * (phase + SwingAt(time, ref swing, step))),
                _ => (float)Math.Sin(Math.Tau * phase),
            };
        }
    }

    private double VibratoAt(double time)
    {
        const double TimesASecond = 5.2;
        const double ComesInOver = 0.35;
        return Vibrato * Math.Min(1, time / ComesInOver) * Math.Sin(Math.Tau * TimesASecond * time);
    }

    // A bell begins bright and grows mild.
    private double SwingAt(double time, ref double phase, double step)
    {
        phase += step * Swing;
        return SwingDepth / Math.Tau * Math.Exp(-2 * time / Math.Max(Decay, ShortestAttack)) * Math.Sin(Math.Tau * phase);
    }

    // Rounds the jump of a saw over two samples, or it hisses.
    private static double Edge(double phase, double step)
    {
        if (phase < step)
        {
            var t = phase / step;
            return t + t - (t * t) - 1;
        }

        if (phase > 1 - step)
        {
            var t = (phase - 1) / step;
            return (t * t) + t + t + 1;
        }

        return 0;
    }

    private void Filter(float[] samples)
    {
        if (LowPass <= 0 && HighPass <= 0)
        {
            return;
        }

        // Twice over, for a slope that can be heard.
        for (var pass = 0; pass < 2; pass++)
        {
            float low = 0, high = 0;
            var lowShare = Share(LowPass);
            var highShare = Share(HighPass);
            for (var i = 0; i < samples.Length; i++)
            {
                if (LowPass > 0)
                {
                    samples[i] = low += lowShare * (samples[i] - low);
                }

                if (HighPass > 0)
                {
                    high += highShare * (samples[i] - high);
                    samples[i] -= high;
                }
            }
        }
    }

    private static float Share(float frequency) => 1 - MathF.Exp(-MathF.Tau * frequency / SoundWave.Rate);

    private void Shape(float[] samples, double seconds)
    {
        for (var i = 0; i < samples.Length; i++)
        {
            var time = (float)i / SoundWave.Rate;
            var start = Math.Min(1, time / Math.Max(Attack, ShortestAttack));
            var end = Math.Clamp(((float)seconds + Release - time) / Math.Max(Release, ShortestRelease), 0, 1);
            samples[i] *= start * end * end * (Decay > 0 ? MathF.Exp(-time / Decay) : 1);
        }
    }
}
