/*
 * Sends the requests that concern the player's account and reports to the analytics what came of
 * some of them. Register and Login both go through Enter, which adds the language, country and
 * device id before sending; the other requests go straight to the server engine. A refusal comes
 * back in the request itself, so callers must look at IsOk; only Link sums its two requests up in
 * one answer.
 */
using Gatehouse.Engine.Texts;
using Gatehouse.Engine.Waiting;
using Gatehouse.Framework.Analytics;
using Gatehouse.Framework.Backend.Client;
using Gatehouse.Framework.Data.Models;
using Gatehouse.Framework.Foundation;

namespace Gatehouse.Framework.Backend.Accounts;

/// <summary>Everything that the player's account is asked for or changed by. Each answers with the request, granted or not.</summary>
public sealed class CallUserController(
    WebCallJsonEngine server,
    AuthenticationSystem authentication,
    IAnalyticsProvider analyticsProvider,
    GameStaticModel gameData,
    UserController player,
    TextService texts)
{
    private const string StartItem = "START";

    public async Task<CallUserRegister> Register(GeoIpResult place, IWaitOwner owner)
    {
        var call = new CallUserRegister();
        // The platform account goes along only when somebody is signed in, so signing in has to
        // come before registering for the two to be joined from the start.
        if (authentication.UserId is { } id)
        {
            (call.SocialNetworkId, call.SocialNetwork) = (id, AuthenticationSystem.SocialNetworkName);
        }

        await Enter(call, place, owner);
        // The amounts are read from the player after the server has answered, and a refused
        // registration reports nothing.
        if (call.IsOk)
        {
            ReportStartingResources();
        }

        return call;
    }

    /// <summary>
    /// Takes the id from the game data, so the local user has to be known there before this is
    /// called.
    /// </summary>
    public Task<CallUserLogin> Login(GeoIpResult place, IWaitOwner owner) =>
        Enter(new CallUserLogin { IdUser = gameData.LocalUserId }, place, owner);

    public Task<CallUpdateNick> ChangeNick(string newNick, IWaitOwner owner) => server.Send(new CallUpdateNick { Nick = newNick }, owner);

    public async Task<CallChangeAvatar> ChangeAvatar(string newAvatar, IWaitOwner owner)
    {
        var call = await server.Send(new CallChangeAvatar { Avatar = newAvatar }, owner);
        // Only a change that the server granted is counted.
        if (call.IsOk)
        {
            analyticsProvider.SendEvent(new DesignEvent("PLAYER:AVATAR_CHANGE"));
        }

        return call;
    }

    /// <summary>Links the player to an account of the platform. Answers nothing when that belongs to another player already.</summary>
    public async Task<bool?> Link(string id, IWaitOwner owner)
    {
        // A granted check means that the account already has a player, hence null. Otherwise the
        // answer is true when the link was made, and false when it was refused or the check failed
        // for another reason.
        var check = await server.Send(new CallCheckLink { Id = id }, owner);
        if (check.IsOk)
        {
            return null;
        }

        // Only this error code shows that the account is free. After any other error the link
        // request isn't sent, since the right side of && is then skipped.
        return check.ErrorCode == ErrorCodes.SocialNetworkLinkDoesNotExist && (await server.Send(
            new CallUpdateLink { IdUser = gameData.LocalUserId, Id = id, SocialNetwork = AuthenticationSystem.SocialNetworkName }, owner)).IsOk;
    }

    public Task<CallUserFillWarehouse> FillWarehouse(string resource, IWaitOwner owner) =>
        server.Send(new CallUserFillWarehouse { Resource = resource }, owner);

    public Task<CallUserConvertResource> ConvertResource(string resource, int amount, IWaitOwner owner) =>
        server.Send(new CallUserConvertResource { Resource = resource, Amount = amount }, owner);

    /// <summary>
    /// The language is cut at the first underscore, so "en_US" is sent as "en", and a code without
    /// one is sent whole.
    /// </summary>
    private Task<T> Enter<T>(T call, GeoIpResult place, IWaitOwner owner)
        where T : CallUserRegisterLoginBase
    {
        (call.Lang, call.Country, call.Idfa) = (texts.Language.Split('_')[0], place.CountryCode, Installation.GetIDFA());
        return server.Send(call, owner);
    }

    private void ReportStartingResources()
    {
        foreach (var resource in gameData.Resources.Keys)
        {
            // Resources the player has none of are left out, so no event carries an amount of
            // zero.
            if (player.GetResourceAmount(resource) is > 0 and var amount)
            {
                analyticsProvider.SendEvent(new ResourceEvent(ResourceEvent.EType.Addition, StartItem, StartItem, amount, resource));
            }
        }

        // Sent once per granted registration, after the resources, even when there were none to
        // report.
        analyticsProvider.SendEvent(new CompleteRegistrationEvent());
    }
}
