using Gatehouse.Engine.Logging;
using Gatehouse.Engine.Waiting;
using Gatehouse.Engine.Wiring;
using Gatehouse.Framework.Backend.Client;
using Gatehouse.Framework.Data.Models;
using Gatehouse.Framework.Foundation;
using Gatehouse.Framework.Foundation.Messages;
using Gatehouse.Framework.Foundation.Tasks;

namespace Gatehouse.Framework.Backend.Accounts;

/// <summary>Logs in the player of this device, or opens an account for a new one. It completes only when that has worked.</summary>
public sealed class TaskLoginOrRegister : GameTask
{
    [Inject]
    private readonly GameStaticModel _gameData = null!;

    [Inject]
    private readonly GameDynamicModel _player = null!;

    [Inject]
    private readonly CallUserController _users = null!;

    [Inject]
    private readonly MessageBusController _messageBus = null!;

    [Inject]
    private readonly CallGeoIp _geoIp = null!;

    [Inject]
    private readonly CoreServerSettings _settings = null!;

    public override void DoStart() => Enter().Forget();

    private async Task Enter()
    {
        var place = await _geoIp.Localize(this);
        var id = _gameData.LocalUserId;
        _player.BeginAnew();
        CallBase call = id.Length == 0 ? await _users.Register(place, this) : await _users.Login(place, this);

        // The server inside the program knows every id that it can have given. One it refuses has been damaged on this device.
        if (id.Length > 0 && call.ErrorCode == ErrorCodes.UnableToLoadUser && _settings.CurrentServer == CoreServerSettings.Server.Local)
        {
            Log.Error("The player's id is damaged, and a new account takes its place");
            call = await _users.Register(place, this);
        }

        if (call.IsOk)
        {
            _messageBus.Notify(new LoginOkEvent());
            Complete();
            _messageBus.Notify(new EventUserLoaded());
        }
        else
        {
            _messageBus.Notify(new LoginErrorEvent(call.Result, call.ErrorCode));
        }
    }
}
