using Gatehouse.Engine.Logging;
using Gatehouse.Engine.Wiring;
using Gatehouse.Framework.Backend.Client;
using Gatehouse.Framework.Data.Models;
using Gatehouse.Framework.Foundation.Messages;
using Gatehouse.Framework.Foundation.Tasks;

namespace Gatehouse.Framework.Backend.Accounts;

/// <summary>Logs in the player of this device, or opens an account for a new one. It completes only when that has worked.</summary>
public sealed class TaskLoginOrRegister : GameTask
{
    [Inject]
    private readonly GameStaticModel _gameData = null!;

    [Inject]
    private readonly ICallUserController _users = null!;

    [Inject]
    private readonly IMessageBusGlobalSubscriber _messageBus = null!;

    [Inject]
    private readonly ICallGeoIp _geoIp = null!;

    [Inject]
    private readonly CoreServerSettings _settings = null!;

    /// <summary>Counts the starts and stops: what an earlier start has asked for does not answer the present one.</summary>
    private int _attempt;

    public override void DoStart()
    {
        var attempt = ++_attempt;
        _geoIp.Localize(_ => Enter(attempt), () => Enter(attempt));
    }

    public override void DoStop() => _attempt++;

    private void Enter(int attempt)
    {
        if (attempt != _attempt)
        {
            return;
        }

        Action<Action, Action<int, int>, GeoIpResult> enter = _gameData.LocalUserId.Length == 0 ? _users.Register : _users.Login;
        enter(() => OnEntered(attempt), (result, errorCode) => OnFailed(attempt, result, errorCode), _geoIp.GeoData!);
    }

    private void OnEntered(int attempt)
    {
        if (attempt == _attempt)
        {
            _messageBus.Notify(new LoginOkEvent());
            Complete();
        }
    }

    private void OnFailed(int attempt, int result, int errorCode)
    {
        if (attempt != _attempt)
        {
            return;
        }

        // The server inside the program knows every id that it can have given. One it refuses has been damaged on this device.
        var isOwnServer = _settings.CurrentServer == CoreServerSettings.Server.Local;
        if (errorCode == ErrorCodes.UnableToLoadUser && isOwnServer && _gameData.LocalUserId.Length > 0)
        {
            Log.Error($"The player's id \"{_gameData.LocalUserId}\" is damaged, and a new account takes its place");
            _gameData.LocalUserId = "";
            Enter(attempt);
        }
        else
        {
            _messageBus.Notify(new LoginErrorEvent(result, errorCode));
        }
    }
}
