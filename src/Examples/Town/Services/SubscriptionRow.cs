using Gatehouse.Engine.Waiting;
using Gatehouse.Framework.Data.Models;
using Gatehouse.Framework.Monetisation.Store;

namespace Gatehouse.Examples.Town.Services;

/// <summary>Lets the player subscribe in the practice shop, which takes no money.</summary>
public sealed class SubscriptionRow(NativeInAppSystem store, InAppSystem purchases, GameStaticModel gameData) : ServiceRow
{
    public override string Title => "Newspaper";

    public override string Icon => "icon_info";

    public override int Order => 2;

    public override string State => store.NativeSubscriptions.Values.FirstOrDefault(subscription => subscription.IsSubscribed) is { } running
        ? $"until {running.ExpireDate:d MMMM}"
        : "not subscribed";

    public override IReadOnlyList<ServiceButton> Buttons =>
    [
        .. gameData.InApps.Values.Where(pack => store.NativeSubscriptions.ContainsKey(pack.Sku)).Select(pack => new ServiceButton("Subscribe", () =>
        {
            // The shop asks by itself, and may be left without an answer.
            purchases.Purchase(pack, "TOWN", static () => true).Forget();
            return "The practice shop asks first";
        })),
    ];
}
