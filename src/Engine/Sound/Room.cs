/*
 * Adds reverberation to a finished wave in place. For each side, four delay loops run next to each
 * other and feed their own softened output back; their sum then goes through two short delays in a
 * row, which blur the single echoes, and is mixed into the dry sound. The wave keeps its length,
 * so echoes past its end are cut off.
 */
namespace Gatehouse.Engine.Sound;

/// <summary>A small, soft room around the instruments: echoes that follow so closely that they become one.</summary>
public static class Room
{
    /// <summary>
    /// Must stay below 1, or the echoes would grow instead of dying away.
    /// </summary>
    private const float Return = 0.78f;
    private const float Softness = 0.35f;
    private const int RightIsLater = 23;

    private static readonly int[] EchoLengths = [1557, 1617, 1491, 1422];
    private static readonly int[] BlurLengths = [556, 225];

    public static void Add(SoundWave wave, float level)
    {
        // The sides can run at once, as each touches only its own alternate samples.
        Parallel.For(0, 2, side => AddSide(wave.Samples, side, level));
    }

    private static void AddSide(float[] samples, int side, float level)
    {
        var echoes = EchoLengths.Select(length => new float[length + (side * RightIsLater)]).ToArray();
        var soft = new float[echoes.Length];
        var blurs = BlurLengths.Select(length => new float[length + (side * RightIsLater)]).ToArray();
        for (var i = 0; i < samples.Length / 2; i++)
        {
            var dry = samples[(i * 2) + side];
            var wet = 0f;
            for (var e = 0; e < echoes.Length; e++)
            {
                // Holds what was written one loop length ago, 1557 samples or about 35
                // milliseconds in the first loop on the left, so it is read before it is
                // overwritten.
                ref var place = ref echoes[e][i % echoes[e].Length];
                wet += place;
                soft[e] += (1 - Softness) * (place - soft[e]);
                place = dry + (soft[e] * Return);
            }

            foreach (var blur in blurs)
            {
                ref var place = ref blur[i % blur.Length];
                var late = place;
                place = wet + (late * 0.5f);
                wet = late - wet;
            }

            samples[(i * 2) + side] = dry + (wet * level / echoes.Length);
        }
    }
}
