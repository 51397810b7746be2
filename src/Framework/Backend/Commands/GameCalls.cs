/*
 * Fetches the game's static data, reports the player's progress and sends an echo. Setters add
 * request parameters, while the JsonProperty members are read from the answer.
 */
using Gatehouse.Engine.Wiring;
using Gatehouse.Framework.Backend.Requests;
using Gatehouse.Framework.Data.Models;
using Newtonsoft.Json;

namespace Gatehouse.Framework.Backend.Commands;

/// <summary>Asks the game server itself for what the designers set.</summary>
public sealed class CallGameDataRefresh() : CallWithSession("GameData/Refresh")
{
    /// <summary>
    /// Injected first, so Json.NET can fill this model from the answer's gameData instead of making
    /// a new one.
    /// </summary>
    [Inject, JsonProperty]
    public GameStaticModel gameData { get; private set; } = null!;

    public string idUser { set => AddParameter("id_user", value); }
}

/// <summary>
/// A property that is never set adds no parameter, so set both chapter and level if both are to be
/// sent.
/// </summary>
public sealed class CallProgressSet() : CallSessionBinded("Progress/Set")
{
    [Inject, JsonProperty]
    public GameDynamicModel dynamicData { get; private set; } = null!;

    public string chapter { set => AddParameter("chapter", value); }

    public int currentLevel { set => AddParameter("current_level", value); }
}

/// <summary>Shows whether the server listens.</summary>
public sealed class CallEcho() : CallBase("echo")
{
    [JsonProperty]
    public string message { get; private set; } = "";

    public string voice { set => AddParameter("voice", value); }
}
