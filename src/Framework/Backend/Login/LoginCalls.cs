/*
 * The two ways into the game, both built on the shared login flow, which calls FinishedOk once the
 * game data is in place and before the caller hears of success. Registration stores the new
 * player's id on the device, and login sends that stored id.
 */
using Gatehouse.Engine.Hosts;
using Gatehouse.Engine.Wiring;
using Gatehouse.Framework.Data.Models;
using Gatehouse.Framework.Foundation.Logging;
using Newtonsoft.Json;

namespace Gatehouse.Framework.Backend.Login;

/// <summary>Lets the player of this device in.</summary>
public sealed class CallUserLogin() : CallUserRegisterLoginBase("User/Login")
{
    [JsonProperty]
    public bool first_session_of_day { get; private set; }

    protected override void FinishedOk()
    {
        // Set before Show, so that whoever receives the player already sees the right flag.
        player.isfirstSessionOfDay = first_session_of_day;
        UserController.Show(player);
    }

    [Inject]
    private void AddPlayer(GameStaticModel device) => AddParameter("id_user", device.LocalUserId);
}

/// <summary>Opens an account, and keeps its id on this device.</summary>
public sealed class CallUserRegister : CallUserRegisterLoginBase
{
    public CallUserRegister()
        : base("User/Register") => AddParameter("device", Device.Model);

    public string socialNetworkId { set => AddParameter("socialNetworkId", value); }

    public string socialNetwork { set => AddParameter("socialNetwork", value); }

    /// <summary>Marks the account of a developer. Releases open none.</summary>
    public bool debug
    {
        set
        {
            // Outside a debug build the parameter is left out altogether, rather than sent as
            // false.
            if (Debug.isDebugBuild)
            {
                AddParameter("debug", value);
            }
        }
    }

    protected override void FinishedOk()
    {
        // The reply has filled in player by now, so this is the id the server gave.
        gameData.LocalUserId = player.id_user;
        player.isfirstSessionOfDay = true;
        UserController.Show(player);
    }
}
