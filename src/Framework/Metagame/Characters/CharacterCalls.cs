using Gatehouse.Engine.Wiring;
using Gatehouse.Framework.Backend.Client;
using Gatehouse.Framework.Data.Models;
using Newtonsoft.Json;

namespace Gatehouse.Framework.Metagame.Characters;

/// <summary>Lets a character become another. The answer does not tell what the player has left of his resources.</summary>
public sealed class CallCharacterEvolve() : CallWithSession("/CharacterService/EvolveCharacter")
{
    [Inject, JsonProperty]
    public GameDynamicModel DynamicData { get; private set; } = null!;

    [JsonProperty]
    public string Message { get; private set; } = "";

    public int Time { set => AddParameter("time", $"{value}"); }

    public string Id { set => AddParameter("id", value); }
}
