using Gatehouse.Engine.Hosts;
using Gatehouse.Framework.Foundation;
using Newtonsoft.Json;

namespace Gatehouse.Framework.Backend.Accounts;

/// <summary>Lets the player of this device in.</summary>
public sealed class CallUserLogin() : CallUserRegisterLoginBase("User/Login")
{
    [JsonProperty("first_session_of_day")]
    public bool FirstSessionOfDay { get; private set; }

    public string IdUser { set => AddParameter("id_user", value); }

    protected override void FinishedOk() => Player.IsfirstSessionOfDay = FirstSessionOfDay;
}

/// <summary>Opens an account, and keeps its id on this device.</summary>
public sealed class CallUserRegister : CallUserRegisterLoginBase
{
    public CallUserRegister()
        : base("User/Register") => AddParameter("device", Device.Model);

    public string SocialNetworkId { set => AddParameter("socialNetworkId", value); }

    public string SocialNetwork { set => AddParameter("socialNetwork", value); }

    /// <summary>Marks the account of a developer. Releases open none.</summary>
    public bool IsDeveloper
    {
        set
        {
            if (Debug.IsDebugBuild)
            {
                AddParameter("debug", value);
            }
        }
    }

    protected override void FinishedOk()
    {
        GameData.LocalUserId = Player.IdUser;
        Player.IsfirstSessionOfDay = true;
    }
}
