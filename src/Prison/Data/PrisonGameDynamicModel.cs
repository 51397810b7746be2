using Gatehouse.Framework.Data.Json;
using Gatehouse.Framework.Data.Models;

namespace Gatehouse.Prison.Data;

/// <summary>What the game server knows of the player.</summary>
public sealed class PrisonGameDynamicModel(IJsonSystem json) : GameDynamicModel(json);
