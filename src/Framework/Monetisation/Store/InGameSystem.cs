/*
 * Sends an exchange to the game server, keeps its outcome in LastPurchaseResult and reports both
 * sides of it to the analytics. That one property is also the lock: while it says InProcess, a
 * further Purchase returns at once.
 */
using Gatehouse.Framework.Analytics;
using Gatehouse.Framework.Backend.Client;
using Gatehouse.Framework.Data.Store;

namespace Gatehouse.Framework.Monetisation.Store;

/// <summary>Lets the player exchange one resource for another. The game server does it.</summary>
public sealed class InGameSystem(WebCallJsonEngine server, IAnalyticsProvider analytics)
{
    public PurchaseResult LastPurchaseResult { get; private set; } = PurchaseResult.Success;

    public void Initialize() => LastPurchaseResult = PurchaseResult.Success;

    /// <returns>The server's answer, or none while another exchange goes on.</returns>
    public async Task<CallInGame?> Purchase(InGameStaticModel inGame, string context)
    {
        if (LastPurchaseResult == PurchaseResult.InProcess)
        {
            return null;
        }

        var call = new CallInGame { InGame = inGame.Id };
        // Set before the first await, so a second call made while the server is answering meets
        // the guard above.
        LastPurchaseResult = PurchaseResult.InProcess;
        try
        {
            await server.Send(call, server);
        }
        finally
        {
            // Runs even when sending throws, or the state would stay InProcess and block later
            // exchanges.
            LastPurchaseResult = call.IsOk ? PurchaseResult.Success : PurchaseResult.Error;
        }

        if (call.IsOk)
        {
            analytics.SendEvent(new DesignEvent(inGame.Id, Categories: [context, "InGame"]));
            // Reported only after the server has agreed: first what was paid, then what was
            // received.
            analytics.SendEvent(new ResourceEvent(ResourceEvent.EType.Substraction, context, inGame.Id, inGame.Amount, inGame.Resource));
            analytics.SendEvent(new ResourceEvent(ResourceEvent.EType.Addition, context, inGame.Id, inGame.AmountResult, inGame.ResultResource));
        }

        return call;
    }
}
