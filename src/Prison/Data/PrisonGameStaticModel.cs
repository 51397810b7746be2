using Gatehouse.Engine.Files;
using Gatehouse.Framework.Backend.Signing;
using Gatehouse.Framework.Data.Json;
using Gatehouse.Framework.Data.Models;
using Gatehouse.Framework.Data.Progression;
using Gatehouse.Framework.Data.Quests;
using Gatehouse.Framework.Metagame.Characters;
using Gatehouse.Framework.Metagame.Items;
using Gatehouse.Framework.Metagame.Spins;
using Gatehouse.Framework.Monetisation.Store;
using Gatehouse.Framework.Presentation.Assets;
using Gatehouse.Framework.Rules.Buildings;
using Gatehouse.Framework.Rules.Resources;

namespace Gatehouse.Prison.Data;

/// <summary>The designers' data of the prisons, by kind and id.</summary>
public sealed class PrisonGameStaticModel(IJsonSystem json, ISecuritySigner security, Preferences preferences)
    : GameStaticModel<
        PrisonInAppStaticModel, InGameStaticModel, ResourceStaticModel, CharacterStaticModel, ItemStaticModel, BuildingStaticModel,
        InventoryStaticModel, ConfigurationStaticModel, GachaSpinStaticModel, BundleModel, ArenaStaticModel, QuestStaticModel,
        QuestGroupStaticModel>(json, security, preferences)
{
    private readonly IJsonSystem _json = json;
    private readonly Dictionary<string, ZoneStaticModel> _zones = [];
    private readonly Dictionary<string, GarbageStaticModel> _garbages = [];

    public Dictionary<string, PrisonLevelStaticModel> prisonLevels { get; } = [];

    public Dictionary<string, ProfitsMultiplierStaticModel> profitsMultipliers { get; } = [];

    public Dictionary<string, PeopleStaticModel> people { get; } = [];

    public Dictionary<string, BoosterStaticModel> boosters { get; } = [];

    /// <summary>By the prison's id, "_" and the kind of supply.</summary>
    public Dictionary<string, ConsumableStaticModel> consumables { get; } = [];

    public Dictionary<string, ManagerStaticModel> managers { get; } = [];

    public Dictionary<string, OfferStaticModel> offers { get; } = [];

    /// <summary>Rooms and furniture. What is set is merged into what is there.</summary>
    public Dictionary<string, ZoneStaticModel> zones
    {
        get => _zones;
        set => _json.PopulateDictionary(_zones, value);
    }

    /// <summary>The same map as <see cref="zones"/>: furniture is a zone like any other.</summary>
    public Dictionary<string, ZoneStaticModel> furnitures
    {
        get => zones;
        set => zones = value;
    }

    /// <summary>By the prison's id. What is set is merged into what is there.</summary>
    public Dictionary<string, GarbageStaticModel> garbages
    {
        get => _garbages;
        set => _json.PopulateDictionary(_garbages, value);
    }

    public override void Clear()
    {
        base.Clear();
        prisonLevels.Clear();
        profitsMultipliers.Clear();
        people.Clear();
        boosters.Clear();
        consumables.Clear();
        managers.Clear();
        offers.Clear();
        zones.Clear();
        garbages.Clear();
    }
}
