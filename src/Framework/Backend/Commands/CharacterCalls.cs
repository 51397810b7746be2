/*
 * Asks the server to evolve the character with the given id, and reads the game state from the
 * answer into the injected model.
 */
using Gatehouse.Engine.Wiring;
using Gatehouse.Framework.Backend.Requests;
using Gatehouse.Framework.Data.Models;
using Newtonsoft.Json;

namespace Gatehouse.Framework.Backend.Commands;

public sealed class CallCharacterEvolve() : CallWithSession("/CharacterService/EvolveCharacter")
{
    [Inject, JsonProperty]
    public GameDynamicModel dynamicData { get; private set; } = null!;

    [JsonProperty]
    public string message { get; private set; } = "";

    /// <summary>
    /// Handed on as text, so 90 becomes "90".
    /// </summary>
    public int time { set => AddParameter("time", $"{value}"); }

    public string id { set => AddParameter("id", value); }
}
