/*
 * Plays purchases from the tap to the delivery, with scripted answers on both sides. PlayedStore
 * hands out queued receipts or failures, and _client.Server.Replies holds what the game server
 * will say; both queues must be filled before a purchase starts. InAppSystem asks the store, has
 * the server check the receipt, calls the delivery callback and then confirms at the store.
 * SalesSystem buys through the same InAppSystem and adds its own reasons for failure. The tests
 * compare results, recorded analytics steps, deliveries and confirmations.
 */
using Autofac;
using Gatehouse.Engine.Files;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Waiting;
using Gatehouse.Engine.Wiring;
using Gatehouse.Framework.Analytics;
using Gatehouse.Framework.Backend.Accounts;
using Gatehouse.Framework.Backend.Client;
using Gatehouse.Framework.Data.Models;
using Gatehouse.Framework.Data.Store;
using Gatehouse.Framework.Foundation;
using Gatehouse.Framework.Monetisation.Store;
using Gatehouse.Framework.Startup;
using Gatehouse.Framework.Tests.Backend;
using Xunit;

namespace Gatehouse.Framework.Tests.Monetisation;

/// <summary>A purchase before a store and a game server that the test plays.</summary>
public sealed class PurchaseTests : IDisposable
{
    /// <summary>
    /// The payload is JSON inside a JSON string, hence the escaped quotes; both levels must parse
    /// for the receipt to count as one.
    /// </summary>
    private const string Receipt = """{"Payload": "{\"json\": \"order\", \"signature\": \"name\"}"}""";
    private const string Granted = """{"result": 1, "tid": "7"}""";

    private readonly ClientHost _client = new();
    private readonly PlayedStore _store = new();
    private readonly InAppSystem _inApps;
    private readonly SalesSystem _sales;
    private readonly RestartManager _restartManager = new();
    /// <summary>
    /// Counts the calls of Deliver, so that a double delivery would show.
    /// </summary>
    private int _delivered;

    /// <summary>
    /// The sales system receives the same _inApps that the tests call directly, so a purchase under
    /// way in one also blocks the other.
    /// </summary>
    public PurchaseTests()
    {
        _client.Get<ILifetimeScope>().Inject(_restartManager);
        var store = new NativeInAppSystem(
            _store, new InAppSettings(), _restartManager, _client.Get<CallGeoIp>(), _client.Analytics, _client.Get<Waits>(), _client.Get<Scene>());
        store.Initialize().Forget();
        _inApps = new InAppSystem(
            store, _client.Get<WebCallJsonEngine>(), _client.Analytics, _client.Get<AnalyticsSettings>(), new InAppSettings(), _restartManager);
        _sales = new SalesSystem(
            _inApps, store, _client.Get<WebCallJsonEngine>(), _client.Get<GameStaticModel>(), _client.Get<GameDynamicModel>(), _client.Get<UserModel>(),
            new FunnelSystem(new FunnelSettings(), _client.Get<UserModel>()), _restartManager, _client.Analytics, _client.Get<Preferences>());
    }

    /// <summary>
    /// Joins the third category of each "InApps" design event in the order of recording, which
    /// makes the path of a purchase comparable as one line of text.
    /// </summary>
    private string Steps => string.Join(" ", _client.Analytics.Events.OfType<DesignEvent>().Where(step => step.Categories?[0] == "InApps").Select(step => step.Categories![2]));

    public void Dispose() => _client.Dispose();

    /// <summary>
    /// A store failure without payment is tried a second time, a cancellation is not. "no receipt"
    /// is an answer that the store did give, so asking again might charge twice; it fails after a
    /// single try.
    /// </summary>
    [Theory]
    [InlineData(1, "Start Try Success Started Success", Receipt)]
    [InlineData(-1, "Start Try Canceled", "cancelled")]
    [InlineData(2, "Start Try Try Failed", "failed", "failed")]
    [InlineData(1, "Start Try Try Success Started Success", "failed", Receipt)]
    [InlineData(2, "Start Try Failed", "no receipt")]
    public async Task The_store_is_asked_once_more_only_when_nothing_was_paid(int result, string steps, params string[] answers)
    {
        _store.Answers = new Queue<string>(answers);
        _client.Server.Replies.Enqueue(Granted);
        _client.Server.Replies.Enqueue("""{"result": 1, "v": true}""");
        Assert.Equal(result, (await Buy())?.Result);
        Assert.Equal(steps, Steps);
        Assert.Equal(result == 1 ? (1, 1) : (0, 0), (_delivered, _store.Confirmed));
        // The check is switched off during a purchase and has to be back on however the purchase
        // ended.
        Assert.False(_restartManager.IsMinimizedCheckDisabled);
    }

    /// <summary>
    /// An invalid receipt is final, so the purchase is confirmed to close it, though nothing is
    /// delivered. After an unexpected error the receipt may still be good, and the purchase stays
    /// unconfirmed.
    /// </summary>
    [Theory]
    [InlineData(ErrorCodes.InAppInvalidReceipt, 1)]
    [InlineData(ErrorCodes.UnexpectedException, 0)]
    public async Task What_the_server_has_not_settled_stays_open_at_the_store(int code, int confirmed)
    {
        _store.Answers.Enqueue(Receipt);
        _client.Server.Replies.Enqueue($$"""{"result": 2, "errorCode": {{code}}}""");
        // The tuple is evaluated from left to right, so both counters are read after the purchase
        // has ended.
        Assert.Equal((code, 0, confirmed), ((await Buy())?.ErrorCode, _delivered, _store.Confirmed));
        Assert.Equal(PurchaseResult.Error, _inApps.LastPurchaseResult);

        // Nor is settled what the game could not save.
        _store.Answers.Enqueue(Receipt);
        _client.Server.Replies.Enqueue(Granted);
        // The callback returns false to say that delivery failed. The server's grant still makes
        // the call OK, but the number of confirmations must not rise.
        var purchase = _inApps.Purchase(Pack("gems"), "TEST", static () => false);
        _client.Host.Run(0.3);
        Assert.Equal((true, confirmed), ((await purchase)?.IsOk, _store.Confirmed));
    }

    [Fact]
    public async Task One_purchase_goes_on_at_a_time()
    {
        // Holds the first purchase inside the store's Buy until SetResult, so that the next two
        // attempts meet it under way.
        _store.Pause = new TaskCompletionSource();
        _store.Answers.Enqueue("cancelled");
        var first = _inApps.Purchase(Pack("gems"), "TEST", Deliver);
        Assert.Null(await Buy());
        OfferSale("pack");
        Assert.Null(await _sales.Purchase("today"));
        Assert.Equal((SalesSystem.EError.NATIVE_ERROR, true), (_sales.LastOperationError, _restartManager.IsInactivityCheckDisabled));
        _store.Pause.SetResult();
        _client.Host.Run(0.1);
        Assert.Equal(-1, (await first)?.Result);
        // The store lists no such product, so the purchase fails with result 2. The host is not
        // run here, so the refusal has to come without waiting for a frame.
        Assert.Equal(2, (await _inApps.Purchase(Pack("unknown"), "TEST", Deliver))?.Result);
    }

    /// <summary>
    /// The first server reply answers the receipt check, the second the sale itself. When the
    /// second is lost for good the sale still counts, since the receipt was already granted; an
    /// explicit refusal such as 803 does not.
    /// </summary>
    [Theory]
    [InlineData("pack", true, SalesSystem.EError.NONE, Receipt, Granted, """{"result": 1, "v": true}""")]
    [InlineData("pack", true, SalesSystem.EError.NONE, Receipt, Granted, null)]
    [InlineData("pack", false, SalesSystem.EError.INVALID_TOKEN, Receipt, Granted, """{"result": 2, "errorCode": 803}""")]
    [InlineData("pack", false, SalesSystem.EError.SERVER_ERROR, Receipt, """{"result": 2, "errorCode": 800}""")]
    [InlineData("pack", false, SalesSystem.EError.NATIVE_CANCELED, "cancelled")]
    [InlineData("", false, SalesSystem.EError.NATIVE_ERROR, "")]
    public async Task A_sale_tells_why_it_has_failed(string pack, bool isSold, SalesSystem.EError error, string store, params string?[] server)
    {
        OfferSale(pack);
        _store.Answers.Enqueue(store);

        // A lost connection is tried three times.
        foreach (var reply in server.SelectMany(reply => Enumerable.Repeat(reply, reply is null ? 3 : 1)))
        {
            _client.Server.Replies.Enqueue(reply);
        }

        var sale = _sales.Purchase("today");
        _client.Host.Run(0.5);
        Assert.Equal((isSold, error), (await sale is not null, _sales.LastOperationError));
        // An empty queue proves that all the expected calls were made, including each of the three
        // tries.
        Assert.Empty(_client.Server.Replies);
    }

    private static InAppStaticModel Pack(string sku) => new() { Id = "pack", Sku = sku, Resource1 = "-", Resource2 = "-", Resource3 = "-" };

    /// <summary>
    /// Runs the host for 0.3 seconds so that waits inside the purchase can elapse, then returns the
    /// task for the test to await. A purchase that is refused returns null.
    /// </summary>
    private Task<CallInApp?> Buy()
    {
        var purchase = _inApps.Purchase(Pack("gems"), "TEST", Deliver);
        _client.Host.Run(0.3);
        return purchase;
    }

    /// <summary>
    /// The product is listed under "pack" in every case, so an empty argument gives a sale that
    /// points to no product. Initialize comes last, when both models are filled.
    /// </summary>
    private void OfferSale(string pack)
    {
        _client.Get<GameStaticModel>().InApps["pack"] = Pack("gems");
        _client.Get<GameDynamicModel>().Sales["today"] = new SaleDynamicModel { Id = "today", InApp = pack };
        _sales.Initialize();
    }

    /// <summary>
    /// Returns true, which tells the purchase that the goods were saved and that it may confirm.
    /// </summary>
    private bool Deliver() => ++_delivered > 0;

    /// <summary>
    /// A store whose every Buy uses up one entry of Answers; with none left, Dequeue throws.
    /// </summary>
    private sealed class PlayedStore : IStore
    {
        public Queue<string> Answers { get; set; } = [];

        public TaskCompletionSource? Pause { get; set; }

        public int Confirmed { get; private set; }

        public IReadOnlyDictionary<string, NativeSubscription> Subscriptions { get; } = new Dictionary<string, NativeSubscription>();

        public Task<IReadOnlyCollection<NativeInApp>> Connect() =>
            Task.FromResult<IReadOnlyCollection<NativeInApp>>([new NativeInApp { Sku = "gems", PriceValue = 4.99f }]);

        /// <summary>
        /// Waits for Pause if one is set. "cancelled" and "failed" become store exceptions, and any
        /// other text is returned as the receipt, even if it is not a valid one.
        /// </summary>
        public async Task<string> Buy(string sku)
        {
            await (Pause?.Task ?? Task.CompletedTask);
            return Answers.Dequeue() switch
            {
                "cancelled" => throw new StoreException(StoreFailure.UserCancelled),
                "failed" => throw new StoreException(StoreFailure.Unknown),
                var receipt => receipt,
            };
        }

        public bool IsOpen(string sku) => false;

        public void Confirm(string sku) => Confirmed++;
    }
}
