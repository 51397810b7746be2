using Gatehouse.Engine.Waiting;
using Gatehouse.Framework.Data.Models;
using Gatehouse.Framework.Monetisation.Store;

namespace Gatehouse.Examples.Town.Services;

/// <summary>Lets the player subscribe in the practice shop, which takes no money.</summary>
public sealed class SubscriptionRow(NativeInAppSystem store, InAppSystem purchases, GameStaticModel gameData) : ServiceRow
{
    private const string Pack = "NEWSPAPER";

    public override string Title => "Newspaper";

    public override string Icon => "icon_info";

    public override int Order => 2;

    public override string State => store.NativeSubscriptions.GetValueOrDefault(gameData.InApps[Pack].Sku) is { IsSubscribed: true } subscription
        ? $"until {subscription.ExpireDate:d MMMM}"
        : "not subscribed";

    public override IReadOnlyList<ServiceButton> Buttons => [new("Subscribe", () =>
    {
        // The shop asks by itself, and may be left without an answer.
        purchases.Purchase(gameData.InApps[Pack], "TOWN", static () => true).Forget();
        return "The practice shop asks first";
    })];
}
