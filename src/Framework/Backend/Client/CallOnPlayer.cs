using Gatehouse.Engine.Wiring;
using Gatehouse.Framework.Data.Models;
using Newtonsoft.Json;

namespace Gatehouse.Framework.Backend.Client;

/// <summary>A request whose reply changes the player's account.</summary>
public abstract class CallOnPlayer(string command) : CallWithSession(command)
{
    [Inject, JsonProperty]
    public UserModel Player { get; private set; } = null!;
}

/// <summary>A request whose reply changes the player's account and belongings.</summary>
public abstract class CallOnPlayerData(string command) : CallOnPlayer(command)
{
    [Inject, JsonProperty]
    public GameDynamicModel DynamicData { get; private set; } = null!;
}
