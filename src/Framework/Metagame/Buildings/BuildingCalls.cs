/*
 * Describes the requests by which BuildingSystem repeats on the server what the rules have already
 * done locally. Setting a property adds a parameter to the request, which is why those have no
 * getter; properties with a private setter are filled from the reply. BuildingSystem sets Time
 * last, from the record of the operation, so both sides reckon from the same moment.
 */
using Gatehouse.Framework.Backend.Client;
using Newtonsoft.Json;

namespace Gatehouse.Framework.Metagame.Buildings;

public abstract class CallBuildingsBase(string command) : CallOnPlayerData(command)
{
    [JsonProperty]
    public string Message { get; private set; } = "";

    /// <summary>When it was done, on the server's clock.</summary>
    public int Time { set => AddParameter("Time", $"{value}"); }

    /// <summary>The building.</summary>
    public string Id { set => AddParameter("Id", value); }
}

public sealed class CallCreate() : CallBuildingsBase("BuildingService/Create")
{
    public string TemplateId { set => AddParameter("templateId", value); }
}

public sealed class CallCreateInstantly() : CallBuildingsBase("/BuildingService/CreateInstantly")
{
    public string TemplateId { set => AddParameter("templateId", value); }
}

/// <summary>
/// Sent in place of CallCreate when the id is that of the main building. It carries neither
/// template nor id.
/// </summary>
public sealed class CallCreateMainBuilding() : CallBuildingsBase("/BuildingService/CreateMainBuilding");

public sealed class CallLevelUp() : CallBuildingsBase("/BuildingService/LevelUp");

public sealed class CallLevelUpInstantly() : CallBuildingsBase("/BuildingService/LevelUpInstantly");

public sealed class CallCancelLevelUp() : CallBuildingsBase("/BuildingService/CancelLevelUp");

public sealed class CallFinishLevelUp() : CallBuildingsBase("/BuildingService/FinishLevelUp");

public sealed class CallFinishLevelUpInstantly() : CallBuildingsBase("/BuildingService/FinishLevelUpInstantly");

/// <summary>
/// ProduceAndCollectResources sends it ahead of CallCollect and doesn't wait for the answer in
/// between.
/// </summary>
public sealed class CallProduce() : CallBuildingsBase("/BuildingService/Produce");

public sealed class CallCollect() : CallBuildingsBase("/BuildingService/Collect")
{
    [JsonProperty]
    public int ProductionValue { get; private set; }
}

public sealed class CallBoost() : CallBuildingsBase("/BuildingService/Boost");
