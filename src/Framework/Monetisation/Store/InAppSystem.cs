using System.Globalization;
using Gatehouse.Engine.Waiting;
using Gatehouse.Framework.Analytics;
using Gatehouse.Framework.Backend.Client;
using Gatehouse.Framework.Data.Store;
using Gatehouse.Framework.Foundation;
using Gatehouse.Framework.Startup;
using static Gatehouse.Framework.Backend.Client.CallBase;

namespace Gatehouse.Framework.Monetisation.Store;

/// <summary>
/// Sells packs for real money: the player pays the store, and the game server grants the pack for the store's receipt.
/// The store hears that it is delivered last. Whatever happens before, the next purchase goes on where this one has ended.
/// </summary>
public sealed class InAppSystem(
    NativeInAppSystem store,
    WebCallJsonEngine server,
    IAnalyticsProvider analytics,
    AnalyticsSettings analyticsSettings,
    InAppSettings settings,
    RestartManager restartManager)
{
    private const int Cancelled = -1;
    private const int Unavailable = -2;

    /// <summary>The names are part of what is reported.</summary>
    private enum ServerCheckError
    {
        NotFound = ErrorCodes.InAppNotFound,
        InvalidReceipt = ErrorCodes.InAppInvalidReceipt,
    }

    public PurchaseResult LastPurchaseResult { get; private set; } = PurchaseResult.Success;

    /// <summary>Purchases count only when the server knows them. Those of somebody who tests, and is not counted, are not looked up.</summary>
    internal bool IsChecked => !settings.IsTestAccount || analyticsSettings.AreTestPurchaseAnalyticsEnabled;

    public void Initialize() => LastPurchaseResult = PurchaseResult.Success;

    /// <param name="inApp">The pack.</param>
    /// <param name="context">From where the player buys it.</param>
    /// <param name="deliver">Gives him what the server does not keep, and tells whether it is saved.</param>
    /// <returns>
    /// The server's answer. A request that was never sent says why by its result: -1, the player did not want to; -2, there is
    /// no store; 2, the store has failed. None while another purchase goes on.
    /// </returns>
    public async Task<CallInApp?> Purchase(InAppStaticModel inApp, string context, Func<bool> deliver)
    {
        if (LastPurchaseResult == PurchaseResult.InProcess)
        {
            return null;
        }

        var call = new CallInApp { Result = (int)CallResult.CallError };
        (LastPurchaseResult, restartManager.IsInactivityCheckDisabled) = (PurchaseResult.InProcess, true);
        try
        {
            if (store.NativeInApps.TryGetValue(inApp.Sku, out var product))
            {
                analytics.SendEvent(new CheckoutInitiatedEvent(inApp.Code, inApp.Id, product.PriceValue, product.CurrencyCode));
                call = await Buy(inApp, context, deliver);
            }
        }
        finally
        {
            restartManager.IsInactivityCheckDisabled = false;
            LastPurchaseResult = call.Result switch
            {
                (int)CallResult.Ok => PurchaseResult.Success,
                Cancelled => PurchaseResult.Cancel,
                Unavailable => PurchaseResult.PurchasingUnavailable,
                _ => PurchaseResult.Error,
            };
        }

        return call;
    }

    /// <summary>Asks the server for what the player has paid for.</summary>
    internal async Task<T> Redeem<T>(T call, InAppStaticModel inApp, Payment payment, Func<bool> deliver)
        where T : CallInApp
    {
        var product = store.NativeInApps[inApp.Sku];
        (call.InApp, call.Receipt, call.Idfa) = (inApp.Id, payment.Receipt, Installation.GetIDFA());
        (call.Quantity, call.QuantityString) = (product.PriceValue.ToString(CultureInfo.InvariantCulture), product.Price);
        (call.CurrencyCode, call.PackName) = (product.CurrencyCode, inApp.Id);
        if (payment.Signature.Length > 0)
        {
            call.Key = payment.Signature;
        }

        // Whatever the game does meanwhile, the money is paid.
        await server.Send(call, server);
        if (call.IsOk ? deliver() : Enum.IsDefined((ServerCheckError)call.ErrorCode))
        {
            store.Confirm(inApp.Sku);
        }

        return call;
    }

    internal void ReportSold(InAppStaticModel inApp, string screen, Payment payment)
    {
        var product = store.NativeInApps[inApp.Sku];
        analytics.SendEvent(new BusinessEvent(
            inApp.Code, inApp.Id, product.PriceValue, product.Price, product.CurrencyCode, screen, payment.Receipt, payment.Signature));
    }

    private async Task<CallInApp> Buy(InAppStaticModel inApp, string context, Func<bool> deliver)
    {
        var payment = await store.Purchase(inApp.Sku);
        if (payment.Result != PurchaseResult.Success)
        {
            return new CallInApp
            {
                Result = payment.Result switch
                {
                    PurchaseResult.PurchasingUnavailable => Unavailable,
                    PurchaseResult.Cancel => Cancelled,
                    _ => (int)CallResult.CallError,
                },
            };
        }

        var call = await Redeem(new CallInApp(), inApp, payment, deliver);
        if (call.IsOk)
        {
            Report(inApp, context, payment, call.Tid).Forget();
        }

        return call;
    }

    /// <summary>Nobody waits for it: the player has his pack.</summary>
    private async Task Report(InAppStaticModel inApp, string context, Payment payment, string tid)
    {
        if (IsChecked && !await IsKnown(inApp, tid))
        {
            return;
        }

        analytics.SendEvent(new DesignEvent(inApp.Id, Categories: [context, "InApp"]));
        ReportSold(inApp, context, payment);
        for (var i = 0; i < inApp.GetResourcesCount(); i++)
        {
            var (resource, amount) = (inApp.GetResourceType(i), inApp.GetResourceAmount(i));
            if (resource is not (null or "" or InAppStaticModel.NoResource) && amount > 0)
            {
                analytics.SendEvent(new ResourceEvent(ResourceEvent.EType.Addition, context, inApp.Id, amount, resource));
            }
        }
    }

    private async Task<bool> IsKnown(InAppStaticModel inApp, string tid)
    {
        ReportCheck(inApp, "Started");
        var check = await server.Send(new CallTestTid { Tid = tid }, server);
        if (check.IsOk)
        {
            ReportCheck(inApp, "Success");
            return check.V;
        }

        var error = $"{(ServerCheckError)check.ErrorCode}";
        ReportCheck(inApp, "Failed", new() { ["error:"] = error });
        analytics.SendEvent(new ErrorEvent(
            error, ErrorEvent.ESeverity.Info, $"Failed to check InApp purchase of {inApp.Id} with the server."));
        return false;
    }

    private void ReportCheck(InAppStaticModel inApp, string step, Dictionary<string, string>? parameters = null) =>
        analytics.SendEvent(new DesignEvent(inApp.Id, parameters, ["InApps", "Server", step]));
}
