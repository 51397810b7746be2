/*
 * Fixes the delivery rules of MessageBus and of the MessageBusController built on top of it.
 * Handlers append a word to the shared _calls string, so its text shows both who ran and in what
 * order. xUnit makes a new instance for each test, which gives each one an empty bus and an empty
 * string.
 */
using Gatehouse.Framework.Foundation.Messages;
using Xunit;

namespace Gatehouse.Framework.Tests.Foundation;

public sealed class MessageBusTests
{
    private readonly MessageBus _bus = new();
    private string _calls = "";

    [Fact]
    public void Handlers_run_in_order_over_the_list_as_it_was_when_the_post_began()
    {
        void Late(Knock _) => _calls += "late ";
        void First(Knock _)
        {
            _calls += "first ";
            // Both changes come too late for the post in progress: Last still runs in it, and Late
            // first runs in the next. The nested Ring is delivered at once, before the outer post
            // reaches Last.
            _bus.UnSubscribe<Knock>(Last);
            _bus.Subscribe<Knock>(Late);
            _bus.Notify(new Ring());
        }

        void Last(Knock _) => _calls += "last ";
        _bus.Subscribe<Knock>(First);
        _bus.Subscribe<Knock>(Last);
        _bus.Subscribe<Ring>(_ => _calls += "ring ");

        _bus.Notify(new Knock());
        Assert.Equal("first ring last ", _calls);
        _calls = "";
        _bus.Notify(new Knock());
        Assert.Equal("first ring late ", _calls);
    }

    [Fact]
    public void A_handler_that_fails_is_dropped_and_the_others_run()
    {
        _bus.Subscribe<Knock>(Fail);
        _bus.Subscribe<Knock>(Count);

        // The first post runs Fail, which throws and loses its subscription, then Count. The
        // second finds Count alone.
        _bus.Notify(new Knock());
        _bus.Notify(new Knock());

        Assert.Equal("fail count count ", _calls);
    }

    [Fact]
    public void A_method_of_the_same_object_is_unsubscribed_once_for_each_subscription()
    {
        _bus.Subscribe<Knock>(Count);
        _bus.Subscribe<Knock>(Count);
        _bus.UnSubscribe<Knock>(Count);
        _bus.Notify(new Knock());
        Assert.Equal("count ", _calls);

        // Removing a handler that was not subscribed does nothing.
        _bus.UnSubscribe<Ring>(_ => { });
        _bus.UnSubscribe<Knock>(Count);
        Assert.False(_bus.Contains<Knock>());
        Assert.Equal(0, _bus.Count());
    }

    [Fact]
    public void The_controller_reaches_both_buses_and_the_local_bus_only_its_own()
    {
        var controller = new MessageBusController(_bus);
        controller.Subscribe<Knock>(_ => _calls += "local ");
        controller.SubscribeToGlobalBus<Knock>(_ => _calls += "global ");

        controller.Notify(new Knock());
        // The global handler runs first although it was subscribed last.
        Assert.Equal("global local ", _calls);
        _bus.Notify(new Knock());
        Assert.Equal("global local local ", _calls);

        controller.Dispose();
        // Disposing the controller also ends the local bus. Unsubscribing is still allowed after
        // that, so late clean-up does not throw, but posting is refused.
        _bus.UnSubscribe<Knock>(Count);
        Assert.Throws<ObjectDisposedException>(() => _bus.Notify(new Knock()));
        Assert.Throws<ObjectDisposedException>(() => controller.Notify(new Knock()));
    }

    private void Count(Knock knock) => _calls += "count ";

    private void Fail(Knock knock)
    {
        _calls += "fail ";
        throw new InvalidOperationException();
    }

    private readonly record struct Knock : IMessageBusEvent;

    private readonly record struct Ring : IMessageBusEvent;
}
