/*
 * Describes the requests about the player's account, links, device token and resources. Setting a
 * property adds a request parameter under the key given there, and the members marked JsonProperty
 * take fields of the answer. What else is sent is up to the base class, except in
 * CallUserUpdateToken, which adds the player and session itself.
 */
using Gatehouse.Engine.Wiring;
using Gatehouse.Framework.Backend.Accounts;
using Gatehouse.Framework.Backend.Requests;
using Gatehouse.Framework.Backend.Settings;
using Newtonsoft.Json;

namespace Gatehouse.Framework.Backend.Commands;

public sealed class CallUpdateNick() : CallOnPlayer("User/UpdateNick")
{
    public string nick { set => AddParameter("nick", value); }
}

public sealed class CallChangeAvatar() : CallOnPlayer("User/ChangeAvatar")
{
    public string avatar { set => AddParameter("avatar", value); }
}

/// <summary>Asks whether an account of the platform belongs to a player.</summary>
public sealed class CallCheckLink() : CallOnPlayer("User/CheckLink")
{
    /// <summary>
    /// Stays 0 when the answer has no such field.
    /// </summary>
    [JsonProperty]
    public int playerLevel { get; private set; }

    public string id { set => AddParameter("id", value); }
}

/// <summary>Links the player to an account of the platform.</summary>
public sealed class CallUpdateLink() : CallOnPlayer("User/UpdateLink")
{
    public string id { set => AddParameter("id", value); }

    public string idUser { set => AddParameter("idUser", value); }

    public string socialNetwork { set => AddParameter("socialNetwork", value); }

    public string realName { set => AddParameter("realName", value); }

    public string email { set => AddParameter("email", value); }

    public string extra { set => AddParameter("extra", value); }

    public bool forceOverride { set => AddParameter("forceOverride", value); }
}

/// <summary>Tells the server where this device receives messages.</summary>
public sealed class CallUserUpdateToken() : CallBase("User/UpdateToken")
{
    public string token { set => AddParameter("token", value); }

    public string language { set => AddParameter("language", value); }

    /// <summary>
    /// Reads the player and session when the call is wired, so a later login doesn't change a call
    /// that already exists.
    /// </summary>
    [Inject]
    private void AddSender(UserModel player, CoreServerSettings serverSettings)
    {
        AddParameter("id_user", player.id_user);
        AddParameter("session", serverSettings.session);
        AddParameter("platform", "ANDROID");
    }
}

/// <summary>Turns premium currency into another resource.</summary>
public sealed class CallUserConvertResource() : CallSessionBinded("User/ConvertResource")
{
    /// <summary>
    /// Json.NET by default fills an object that is already there, so the answer's player goes into
    /// the injected model.
    /// </summary>
    [Inject, JsonProperty]
    public UserModel player { get; private set; } = null!;

    public string resource { set => AddParameter("resource", value); }

    /// <summary>
    /// How much of the resource to receive, not how much premium to spend; the local server refuses
    /// 0 or less.
    /// </summary>
    public int amount { set => AddParameter("amount", value); }
}

public sealed class CallUserFillWarehouse() : CallSessionBinded("User/FillWarehouse")
{
    [Inject, JsonProperty]
    public UserModel player { get; private set; } = null!;

    public string resource { set => AddParameter("resource", value); }

    /// <summary>
    /// Runs from 0 to 100, not 0 to 1: for 50 the local server fills half of the free room, and
    /// without it all.
    /// </summary>
    public float percentage { set => AddParameter("percentage", value); }
}
