using Gatehouse.Engine.Logging;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Waiting;
using Gatehouse.Framework.Analytics;
using Gatehouse.Framework.Backend.Accounts;
using Gatehouse.Framework.Startup;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Gatehouse.Framework.Monetisation.Store;

/// <summary>How a payment has ended and, when it is made, the store's receipt with its signature.</summary>
public readonly record struct Payment(PurchaseResult Result, string Receipt = "", string Signature = "");

/// <summary>Takes the player to the store, for one purchase at a time.</summary>
public sealed class NativeInAppSystem(
    IStore store,
    InAppSettings settings,
    RestartManager restartManager,
    CallGeoIp place,
    IAnalyticsProvider analytics,
    Waits waits,
    Scene scene)
{
    private static readonly string[] CountriesWithoutStore = ["CN", "IR"];

    private bool _isConnected;

    /// <summary>What the store sells, by its own ids. Empty as long as it has not answered.</summary>
    public IReadOnlyDictionary<string, NativeInApp> NativeInApps { get; private set; } = new Dictionary<string, NativeInApp>();

    /// <inheritdoc cref="IStore.Subscriptions"/>
    public IReadOnlyDictionary<string, NativeSubscription> NativeSubscriptions => store.Subscriptions;

    public PurchaseResult LastPurchaseResult { get; private set; }

    public async Task Initialize()
    {
        (LastPurchaseResult, _isConnected) = (PurchaseResult.Error, false);
        try
        {
            NativeInApps = (await store.Connect()).ToDictionary(product => product.Sku);
            _isConnected = true;
        }
        catch (StoreException error)
        {
            ReportNoStore(error.Failure);
        }
    }

    /// <summary>Lets the player pay. While he does so for something else, nothing happens.</summary>
    public async Task<Payment> Purchase(string sku)
    {
        if (LastPurchaseResult == PurchaseResult.InProcess)
        {
            return new Payment(PurchaseResult.InProcess);
        }

        Report(sku, "Start");
        LastPurchaseResult = PurchaseResult.InProcess;
        restartManager.IsMinimizedCheckDisabled = true;
        var payment = new Payment(PurchaseResult.Error);
        try
        {
            payment = await Pay(sku);
        }
        finally
        {
            LastPurchaseResult = payment.Result;
            CheckMinimizedAgain().Forget();
        }

        Report(sku, payment.Result switch
        {
            PurchaseResult.Success => "Success",
            PurchaseResult.Cancel => "Canceled",
            PurchaseResult.PurchasingUnavailable => "Unavailable",
            _ => "Failed",
        });
        return payment;
    }

    /// <summary>Whether the player has paid for something that he does not have yet.</summary>
    public bool IsOpen(string sku) => store.IsOpen(sku);

    /// <summary>Tells the store that the player has what he has paid for.</summary>
    public void Confirm(string sku) => store.Confirm(sku);

    private async Task<Payment> Pay(string sku)
    {
        for (var tries = 1; ; tries++)
        {
            Report(sku, "Try", new() { ["tries"] = $"{tries}" });
            if (!_isConnected)
            {
                Log.Warning("Purchase canceled, purchasing is not available.");
                return new Payment(PurchaseResult.PurchasingUnavailable);
            }

            try
            {
                // A receipt that makes no sense is no reason to pay once more.
                return Read(await store.Buy(sku));
            }
            catch (StoreException error) when (error.Failure is StoreFailure.UserCancelled or StoreFailure.PaymentDeclined)
            {
                analytics.SendEvent(new ErrorEvent("PURCHASE_CANCELED", ErrorEvent.ESeverity.Debug, $"{sku} purchase canceled by the user."));
                return new Payment(PurchaseResult.Cancel);
            }
            catch (StoreException error)
            {
                analytics.SendEvent(new ErrorEvent("Purchase failed", ErrorEvent.ESeverity.Error, $"{sku} purchase failed with error {error.Failure}"));
                if (tries > settings.MaxPurchaseTries)
                {
                    return new Payment(PurchaseResult.Error);
                }
            }
        }
    }

    /// <summary>Receipts hold a text, in which the store's signature may stand beside what it has signed.</summary>
    private static Payment Read(string receipt)
    {
        try
        {
            var payload = Part(receipt, "Payload") ?? throw new JsonException("it has no payload");
            return new Payment(PurchaseResult.Success, Part(payload, "json") ?? payload, Part(payload, "signature") ?? "");
        }
        catch (JsonException error)
        {
            Log.Error($"The store's receipt can't be read: {error.Message}");
            return new Payment(PurchaseResult.Error);
        }

        static string? Part(string text, string name) => (JObject.Parse(text)[name] as JValue)?.Value as string;
    }

    /// <summary>The way back from the store's window must not count as time away.</summary>
    private async Task CheckMinimizedAgain()
    {
        await waits.NextFrame(scene);
        restartManager.IsMinimizedCheckDisabled = false;
    }

    private void ReportNoStore(StoreFailure reason)
    {
        var country = place.GeoData?.CountryCode ?? "";
        var (severity, message) = reason != StoreFailure.PurchasingUnavailable
            ? (ErrorEvent.ESeverity.Critical, $"The store can't be reached.\nReason: {reason}")
            : CountriesWithoutStore.Contains(country)
            ? (ErrorEvent.ESeverity.Warning, $"The store can't be reached: there is none in this country ({country}).\nError: {reason}")
            : (ErrorEvent.ESeverity.Error, $"The store can't be reached: purchases are off on this device.\nError: {reason}");
        analytics.SendEvent(new ErrorEvent("INAPP_SYSTEM_INIT_FAILED", severity, message));
    }

    private void Report(string sku, string step, Dictionary<string, string>? more = null) =>
        analytics.SendEvent(new DesignEvent(sku, new Dictionary<string, string>(more ?? []) { ["sku"] = sku }, ["InApps", "Client", step]));
}
