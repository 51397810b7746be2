/*
 * Declares the static data, progress and echo requests that DICoreServerInstaller binds. Setters
 * add parameters to the request, and the JsonProperty members take the answer.
 */
using Gatehouse.Engine.Wiring;
using Gatehouse.Framework.Backend.Client;
using Gatehouse.Framework.Data.Models;
using Newtonsoft.Json;

namespace Gatehouse.Framework.Backend;

/// <summary>Asks the game server itself for what the designers set.</summary>
public sealed class CallGameDataRefresh() : CallWithSession("GameData/Refresh")
{
    /// <summary>
    /// Json.NET falls back to a match without regard to case, so a gameData field in the answer
    /// still reaches this property.
    /// </summary>
    [Inject, JsonProperty]
    public GameStaticModel GameData { get; private set; } = null!;

    public string IdUser { set => AddParameter("id_user", value); }
}

public sealed class CallProgressSet() : CallSessionBinded("Progress/Set")
{
    [Inject, JsonProperty]
    public GameDynamicModel DynamicData { get; private set; } = null!;

    public string Chapter { set => AddParameter("chapter", value); }

    /// <summary>
    /// Travels as current_level, so renaming the property changes nothing for the server, but
    /// changing the key does.
    /// </summary>
    public int CurrentLevel { set => AddParameter("current_level", value); }
}

/// <summary>Shows whether the server listens.</summary>
public sealed class CallEcho() : CallBase("echo")
{
    [JsonProperty]
    public string Message { get; private set; } = "";

    public string Voice { set => AddParameter("voice", value); }
}
