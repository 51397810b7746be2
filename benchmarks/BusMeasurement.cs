/*
 * Ten subscriptions of one delegate hear 100,000 struct messages, and the bytes allocated on the
 * way are divided by the number of messages.
 */
using Gatehouse.Framework.Foundation.Messages;

namespace Gatehouse.Benchmarks;

/// <summary>What a message to ten listeners leaves for the garbage collector.</summary>
public sealed class BusMeasurement : Measurement
{
    private const int Listeners = 10;
    private const int Messages = 100_000;

    private double _heard;

    public override string Name => "bus";

    public override IEnumerable<Figure> Measure()
    {
        using var bus = new MessageBus();
        // Made once, before Post is measured, so the delegate's own allocation stays out of the
        // figure.
        Action<Earned> listener = earned => _heard += earned.Amount;
        for (var i = 0; i < Listeners; i++)
        {
            bus.Subscribe(listener);
        }

        void Post()
        {
            for (var i = 0; i < Messages; i++)
            {
                bus.Notify(new Earned(i));
            }
        }

        // The cast keeps fractions: 50,000 bytes count as 0.5 a message, not as 0.
        yield return Figure.AtMost("bus.message.bytes", (double)AllocatedBytes(Post) / Messages, 0);
    }

    private readonly record struct Earned(double Amount) : IMessageBusEvent;
}
