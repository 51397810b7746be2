using Gatehouse.Engine.Files;
using Gatehouse.Framework.Data.Json;
using Gatehouse.Framework.Data.Models;

namespace Gatehouse.Prison.Data;

/// <summary>The designers' data of the prisons, by kind and id.</summary>
public sealed class PrisonGameStaticModel : GameStaticModel
{
    public PrisonGameStaticModel(JsonSystem json, Preferences preferences)
        : base(json, preferences)
    {
        PrisonLevels = Define<PrisonLevelStaticModel>("PrisonLevel");
        ProfitsMultipliers = Define<ProfitsMultiplierStaticModel>("ProfitsMultiplier");
        People = Define<PeopleStaticModel>("People");
        Boosters = Define<BoosterStaticModel>("Booster");
        Consumables = Define<ConsumableStaticModel>("Consumable");
        Managers = Define<ManagerStaticModel>("Manager");
        Offers = Define<OfferStaticModel>("Offer");
        Zones = Define<ZoneStaticModel>("Zone");
        Garbages = Define<GarbageStaticModel>("Garbage");
    }

    public Records<PrisonLevelStaticModel> PrisonLevels { get; }

    public Records<ProfitsMultiplierStaticModel> ProfitsMultipliers { get; }

    /// <summary>By the prison's id, "_" and the kind of person.</summary>
    public Records<PeopleStaticModel> People { get; }

    public Records<BoosterStaticModel> Boosters { get; }

    /// <summary>By the prison's id, "_" and the kind of supply.</summary>
    public Records<ConsumableStaticModel> Consumables { get; }

    public Records<ManagerStaticModel> Managers { get; }

    public Records<OfferStaticModel> Offers { get; }

    /// <summary>Rooms and furniture.</summary>
    public Records<ZoneStaticModel> Zones { get; }

    /// <summary>The same map as <see cref="Zones"/>: furniture is a zone like any other.</summary>
    public Records<ZoneStaticModel> Furnitures => Zones;

    /// <summary>By the prison's id.</summary>
    public Records<GarbageStaticModel> Garbages { get; }
}
