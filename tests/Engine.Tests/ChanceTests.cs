/*
 * Draws a million numbers from one Chance on many threads and compares them, sorted because
 * threads mix the order, with a lone thread's from the same seed.
 */
using Xunit;

namespace Gatehouse.Engine.Tests;

public sealed class ChanceTests
{
    private const int Draws = 1_000_000;

    [Fact]
    public void Threads_that_draw_together_get_the_numbers_that_one_would_get()
    {
        var (alone, together) = (new Chance(1), new Chance(1));
        var numbers = new int[Draws];
        Parallel.For(0, Draws, i => numbers[i] = together.Next(0, 1000));
        Assert.Equal(Enumerable.Range(0, Draws).Select(_ => alone.Next(0, 1000)).Order(), numbers.Order());
    }
}
