/*
 * Plays a new game second by second with a PlainPlayer and records how long he goes without buying
 * or being able to buy. Each round lets the game run for a second, asks what he can afford, then
 * lets him buy. The figures come only after the last round.
 */
using Gatehouse.Prison.Levels;

namespace Gatehouse.Benchmarks;

/// <summary>How a plain player gets on in his first two hours: never without a wish for long, and neither too fast nor too slow.</summary>
public sealed class PaceMeasurement : Measurement
{
    private const int SecondsInMinute = 60;
    private const string SecondPrison = "PRISON_01";

    private static readonly int Minutes = Amount(120);

    public override string Name => "pace";

    public override IEnumerable<Figure> Measure()
    {
        using var prison = new PlayedPrison(isBuilt: false);
        var player = new PlainPlayer(prison);
        var levels = prison.Get<PrisonLevelsSystem>();
        var (lastPurchase, lastAffordable, longestWithoutPurchase, longestWithoutAffordable) = (0, 0, 0, 0);
        double? secondPrison = null;
        for (var second = 0; second < Minutes * SecondsInMinute; second++)
        {
            prison.Host.Run(1);
            // This is asked before the purchase, because buying spends the money that the answer
            // depends on.
            if (player.CanAffordSomething)
            {
                lastAffordable = second;
            }

            if (player.TryBuy())
            {
                lastPurchase = second;
            }

            // Taken each second, so a gap still open at the end counts too. Purchases in seconds
            // 100 and 160 give 59.
            longestWithoutPurchase = Math.Max(longestWithoutPurchase, second - lastPurchase);
            longestWithoutAffordable = Math.Max(longestWithoutAffordable, second - lastAffordable);
            secondPrison ??= levels.IsUnlocked(SecondPrison) ? (double)second / SecondsInMinute : null;
        }

        yield return Figure.AtMost("pace.minutes.without.purchase", (double)longestWithoutPurchase / SecondsInMinute, 6);
        yield return Figure.AtMost("pace.minutes.without.affordable", (double)longestWithoutAffordable / SecondsInMinute, 1);
        // A prison that was never unlocked counts as infinitely late, which keeps the lower bound
        // but breaks the upper one.
        var reached = secondPrison ?? double.PositiveInfinity;
        yield return Figure.AtLeast("pace.minute.of.second.prison", reached, 50);
        yield return Figure.AtMost("pace.minute.of.second.prison", reached, 90);
    }
}
