using Gatehouse.Engine.Texts;
using Gatehouse.Framework.Backend.Client;
using Gatehouse.Framework.Backend.Commands;
using Gatehouse.Framework.Data.Models;
using Gatehouse.Framework.Foundation.Messages;
using Gatehouse.Framework.Monetisation.Analytics;
using Gatehouse.Framework.Monetisation.Store;

namespace Gatehouse.Framework.Backend.Accounts;

/// <summary>Lets the player in. A failure tells the result and the error code of the request.</summary>
public interface ICallUserController
{
    void Register(Action actionRegisterCompleted, Action<int, int> actionRegisterFailed, GeoIpResult geoData);

    void Login(Action actionLoginCompleted, Action<int, int> actionLoginFailed, GeoIpResult geoData);
}

/// <summary>Everything that the player's account is asked for or changed by. A failure tells the error code.</summary>
public sealed class CallUserController(
    CallFactory callFactory,
    IMessageBusGlobalSubscriber messageBus,
    IAuthenticationSystem authentication,
    IAnalyticsProvider analyticsProvider,
    GameStaticModel gameData,
    UserModel player,
    TextService texts) : ICallUserController
{
    private const string SocialNetwork = "GooglePlay";
    private const string StartItem = "START";

    public void Register(Action actionRegisterCompleted, Action<int, int> actionRegisterFailed, GeoIpResult geoData)
    {
        if (callFactory.Create<CallUserRegister>() is not { } call)
        {
            return;
        }

        if (authentication.GetUserId() is { } id)
        {
            call.SocialNetworkId = id;
            call.SocialNetwork = SocialNetwork;
        }

        Enter(call, geoData, ReportStartingResources + actionRegisterCompleted, actionRegisterFailed);
    }

    public void Login(Action actionLoginCompleted, Action<int, int> actionLoginFailed, GeoIpResult geoData)
    {
        if (callFactory.Create<CallUserLogin>() is { } call)
        {
            Enter(call, geoData, actionLoginCompleted, actionLoginFailed);
        }
    }

    public void ChangeNick(string newNick, Action? actionOk = null, Action<int>? actionFail = null) =>
        Send<CallUpdateNick>(call => call.Nick = newNick, actionOk, actionFail);

    public void ChangeAvatar(string newAvatar, Action? actionOk = null, Action<int>? actionFail = null) =>
        Send<CallChangeAvatar>(call => call.Avatar = newAvatar, ReportAvatar + actionOk, actionFail);

    public void FillWarehouse(string resource, Action? onOk = null, Action<int>? onFail = null) =>
        Send<CallUserFillWarehouse>(call => call.Resource = resource, onOk, onFail);

    public void ConvertResource(string resource, int amount, Action? onOk = null, Action<int>? onFail = null) =>
        Send<CallUserConvertResource>(call => (call.Resource, call.Amount) = (resource, amount), onOk, onFail);

    private void Enter(CallUserRegisterLoginBase call, GeoIpResult geoData, Action completed, Action<int, int> failed)
    {
        call.Lang = texts.Language.Split('_')[0];
        call.Country = geoData.CountryCode;
        call.Idfa = InAppSystem.GetIDFA();
        call.Call(
            _ =>
            {
                completed();
                messageBus.Notify(new EventUserLoaded());
            },
            _ => failed(call.Result, call.ErrorCode));
    }

    private void Send<T>(Action<T> fill, Action? onOk, Action<int>? onFail)
        where T : CallBase
    {
        if (callFactory.Create<T>() is { } call)
        {
            fill(call);
            call.Call(_ => onOk?.Invoke(), _ => onFail?.Invoke(call.ErrorCode));
        }
    }

    private void ReportStartingResources()
    {
        foreach (var resource in gameData.Resources.Keys)
        {
            if (player.Resources.GetValueOrDefault(resource)?.Value is > 0 and var amount)
            {
                analyticsProvider.SendEvent(new ResourceEvent(ResourceEvent.EType.Addition, StartItem, StartItem, amount, resource));
            }
        }

        analyticsProvider.SendEvent(new CompleteRegistrationEvent());
    }

    private void ReportAvatar() => analyticsProvider.SendEvent(new DesignEvent("PLAYER:AVATAR_CHANGE"));
}
