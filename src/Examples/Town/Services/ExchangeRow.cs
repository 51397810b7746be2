/*
 * Sells primary resources for the premium one. Each gets two buttons: Get converts a fixed amount
 * through PlayerSystem, and Fill asks for a full store through a call with the server engine. Both
 * answer with the new amount, read from UserController after the exchange.
 */
using Gatehouse.Framework.Backend.Accounts;
using Gatehouse.Framework.Backend.Client;
using Gatehouse.Framework.Data.Models;
using Gatehouse.Framework.Foundation;
using Gatehouse.Framework.Metagame;
using Gatehouse.Framework.Metagame.Buildings;

namespace Gatehouse.Examples.Town.Services;

/// <summary>Turns gems into whatever else the player needs.</summary>
public sealed class ExchangeRow(
    PlayerSystem player, BuildingSystem buildings, UserController user, GameStaticModel gameData, CallUserController accounts, WebCallJsonEngine server) : ServiceRow
{
    /// <summary>
    /// Used for the button's text, the conversion and the price in the refusal, so that the three
    /// agree.
    /// </summary>
    private const int Amount = 100;

    private string Premium => gameData.GetPremiumResourceId() ?? "";

    public override string Title => "Exchange";

    public override string Icon => "icon_gem";

    public override string State => $"{user.GetResourceAmount(Premium)} {Premium}";

    public override IReadOnlyList<ServiceButton> Buttons =>
    [
        .. from resource in gameData.Resources.Values
           where resource.IsPrimary
           from button in new ServiceButton[] { new($"Get {Amount} {resource.Id}", () => Get(resource.Id)), new($"Fill up with {resource.Id}", () => Fill(resource.Id)) }
           select button,
    ];

    /// <summary>
    /// The conversion only returns true or false, so the refusal works out the price in gems for
    /// the same amount.
    /// </summary>
    private string Get(string resource) => player.ConvertResourcesFromPremium(Premium, resource, Amount)
        ? Count(resource)
        : $"It takes more than {buildings.GetPremiumForResource(resource, Amount)} gems";

    private async Task<string> Fill(string resource)
    {
        var call = await accounts.FillWarehouse(resource, server);
        // A full store has an error code of its own; other failures are put down to too few gems.
        return call.IsOk ? Count(resource) : Outcome(call, call.ErrorCode == ErrorCodes.UserFillAlreadyMax ? "There is no room for more" : "It takes more gems");
    }

    private string Count(string resource) => $"You have {user.GetResourceAmount(resource)} {resource}";
}
