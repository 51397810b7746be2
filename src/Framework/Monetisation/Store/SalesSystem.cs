using Gatehouse.Engine.Files;
using Gatehouse.Framework.Analytics;
using Gatehouse.Framework.Backend.Client;
using Gatehouse.Framework.Data.Models;
using Gatehouse.Framework.Data.Store;
using Gatehouse.Framework.Foundation;
using Gatehouse.Framework.Startup;

namespace Gatehouse.Framework.Monetisation.Store;

/// <summary>Sells what the game server offers this player for a while.</summary>
public sealed class SalesSystem(
    InAppSystem inApps,
    NativeInAppSystem store,
    WebCallJsonEngine server,
    GameStaticModel gameData,
    GameDynamicModel playerData,
    UserModel user,
    FunnelSystem funnel,
    RestartManager restartManager,
    IAnalyticsProvider analytics,
    Preferences preferences)
{
    private const string CurrentSaleKey = "CURRENT_SALE";

    /// <summary>The names are part of what is reported.</summary>
    public enum EError
    {
        NONE,

        /// <summary>The game server does not know the purchase.</summary>
        INVALID_TOKEN,
        NATIVE_CANCELED,
        NATIVE_ERROR,
        SERVER_ERROR,
    }

    public OrderedDictionary<string, Sale> Sales { get; } = [];

    /// <summary>Why the last purchase has failed.</summary>
    public EError LastOperationError { get; private set; }

    public int LastServerErrorCode { get; private set; }

    public void Initialize()
    {
        LastOperationError = EError.NONE;
        RefreshSales();
    }

    /// <returns>The server's answer, or none when the purchase has failed.</returns>
    public async Task<CallPurchaseSale?> Purchase(string id)
    {
        if (!Sales.TryGetValue(id, out var sale))
        {
            return null;
        }

        (LastOperationError, LastServerErrorCode) = (EError.NONE, 0);
        if (sale.InApp is not { } inApp || !store.NativeInApps.ContainsKey(inApp.Sku) || store.LastPurchaseResult == PurchaseResult.InProcess)
        {
            return Fail(id, EError.NATIVE_ERROR);
        }

        var payment = await Pay(inApp.Sku);
        if (payment.Result != PurchaseResult.Success)
        {
            return Fail(id, payment.Result == PurchaseResult.Cancel ? EError.NATIVE_CANCELED : EError.NATIVE_ERROR);
        }

        // The server keeps all that is sold here.
        var call = await inApps.Redeem(new CallPurchaseSale { SaleId = id }, inApp, payment, deliver: static () => true);
        if (!call.IsOk)
        {
            return Fail(id, EError.SERVER_ERROR, call);
        }

        TakeSales(call.NoSales);
        if (inApps.IsChecked)
        {
            // The player has what he has paid for, so a connection that is lost now is no failure.
            var check = await server.Send(new CallTestTid { Tid = call.Tid }, server);
            if (check.ErrorCode is ErrorCodes.InAppNotFound or ErrorCodes.InAppInvalidReceipt)
            {
                return Fail(id, EError.INVALID_TOKEN, check);
            }
        }

        ReportSold(id, inApp, payment);
        return call;
    }

    /// <summary>Asks the server for the sales of now.</summary>
    public async Task<bool> Refresh()
    {
        var call = await server.Send(new CallRefreshSales(), server);
        LastServerErrorCode = call.ErrorCode;
        if (call.IsOk)
        {
            TakeSales(call.NoSales);
        }

        return call.IsOk;
    }

    /// <summary>Takes over what the player's data say.</summary>
    public void RefreshSales()
    {
        Sales.Clear();
        foreach (var (id, data) in playerData.Sales)
        {
            Sales[id] = new Sale(data, data.InApp.Length > 0 ? gameData.InApps.Find(data.InApp) : null);
            if (preferences.GetText(CurrentSaleKey) != id)
            {
                Report(id, "Assigned");
                preferences.Set(CurrentSaleKey, id);
            }
        }
    }

    private async Task<Payment> Pay(string sku)
    {
        restartManager.IsInactivityCheckDisabled = true;
        try
        {
            return await store.Purchase(sku);
        }
        finally
        {
            restartManager.IsInactivityCheckDisabled = false;
        }
    }

    private void TakeSales(bool noSales)
    {
        if (noSales)
        {
            playerData.Sales.Clear();
        }

        RefreshSales();
    }

    private CallPurchaseSale? Fail(string id, EError error, CallBase? call = null)
    {
        (LastOperationError, LastServerErrorCode) = (error, call?.ErrorCode ?? 0);
        if (error != EError.NATIVE_CANCELED)
        {
            var severity = error == EError.SERVER_ERROR ? ErrorEvent.ESeverity.Error : ErrorEvent.ESeverity.Info;
            analytics.SendEvent(new ErrorEvent($"SALE_ERROR_{error}", severity, $"Failed to purchase sale with error {error}"));
            return null;
        }

        Report(id, "Canceled");
        if (user.Funnel >= 0)
        {
            Report(id, funnel.FunnelId, "Canceled");
        }

        return null;
    }

    private void ReportSold(string id, InAppStaticModel inApp, Payment payment)
    {
        inApps.ReportSold(inApp, "SALE", payment);
        if (user.Funnel >= 0)
        {
            Report(id, funnel.FunnelId, "Purchased");
        }

        for (var i = 0; i < inApp.GetResourcesCount(); i++)
        {
            analytics.SendEvent(new ResourceEvent(
                ResourceEvent.EType.Addition, inApp.Code, inApp.Id, inApp.GetResourceAmount(i), inApp.GetResourceType(i) ?? ""));
        }
    }

    private void Report(string id, params string[] kind) => analytics.SendEvent(new DesignEvent(id, Categories: ["Sales", .. kind]));
}
