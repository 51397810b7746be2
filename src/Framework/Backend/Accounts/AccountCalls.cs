using Gatehouse.Engine.Wiring;
using Gatehouse.Framework.Backend.Client;
using Gatehouse.Framework.Data.Models;
using Newtonsoft.Json;

namespace Gatehouse.Framework.Backend.Accounts;

public sealed class CallUpdateNick() : CallOnPlayer("User/UpdateNick")
{
    public string Nick { set => AddParameter("nick", value); }
}

/// <summary>For games whose players have pictures. The local server keeps none.</summary>
public sealed class CallChangeAvatar() : CallOnPlayer("User/ChangeAvatar")
{
    public string Avatar { set => AddParameter("avatar", value); }
}

/// <summary>Asks whether an account of the platform belongs to a player.</summary>
public sealed class CallCheckLink() : CallOnPlayer("User/CheckLink")
{
    [JsonProperty]
    public int PlayerLevel { get; private set; }

    public string Id { set => AddParameter("id", value); }
}

/// <summary>Links the player to an account of the platform.</summary>
public sealed class CallUpdateLink() : CallOnPlayer("User/UpdateLink")
{
    public string Id { set => AddParameter("id", value); }

    public string IdUser { set => AddParameter("idUser", value); }

    public string SocialNetwork { set => AddParameter("socialNetwork", value); }

    public string RealName { set => AddParameter("realName", value); }

    public string Email { set => AddParameter("email", value); }

    public string Extra { set => AddParameter("extra", value); }

    public bool ForceOverride { set => AddParameter("forceOverride", value); }
}

/// <summary>Tells the server where this device receives messages.</summary>
public sealed class CallUserUpdateToken : CallSessionBinded
{
    public CallUserUpdateToken()
        : base("User/UpdateToken")
    {
        AddParameter("id_user", "");
        AddParameter(Session, "");
        AddParameter("platform", "ANDROID");
    }

    public string Token { set => AddParameter("token", value); }

    public string Language { set => AddParameter("language", value); }

    [Inject]
    private void AddPlayer(UserModel player) => AddParameter("id_user", player.IdUser);
}

/// <summary>Turns premium currency into another resource.</summary>
public sealed class CallUserConvertResource() : CallSessionBinded("User/ConvertResource")
{
    [Inject, JsonProperty]
    public UserModel Player { get; private set; } = null!;

    public string Resource { set => AddParameter("resource", value); }

    public int Amount { set => AddParameter("amount", value); }
}

/// <summary>Buys as much of a resource as there is room for.</summary>
public sealed class CallUserFillWarehouse() : CallSessionBinded("User/FillWarehouse")
{
    [Inject, JsonProperty]
    public UserModel Player { get; private set; } = null!;

    public string Resource { set => AddParameter("resource", value); }

    /// <summary>The part of that room, for whoever does not want all of it.</summary>
    public float Percentage { set => AddParameter("percentage", value); }
}
