/*
 * Holds the state that the building rules share: templates, buildings, stock and clock.
 * BuildingConditions, BuildingsController and BuildingsProduction all work on one instance, look
 * up models through TryFind or the getters, and build their records with Succeed and Refuse.
 * Templates and buildings are loaded separately and joined by template id only when looked up, so
 * either may come first. The clock does not run by itself, and every record is stamped with its
 * present value.
 */
using System.Diagnostics.CodeAnalysis;
using Gatehouse.Framework.Data.Buildings;
using Gatehouse.Framework.Foundation;
using Newtonsoft.Json;

namespace Gatehouse.Framework.Metagame.Buildings.Rules;

/// <summary>
/// What the rules of buildings act on. Its maps may be those of the game data and of the player: then whatever a reply
/// brings is there at once.
/// </summary>
public sealed class BuildingsRegistry
{
    /// <summary>
    /// One entry for each removed building, so an id may stand here several times and each one
    /// counts.
    /// </summary>
    private readonly List<string> _removedTemplates = [];

    /// <summary>
    /// Keyed by template id. The map is used as it is given, so changes made by its owner show up
    /// here.
    /// </summary>
    public Dictionary<string, BuildingStaticModel> Templates { get; init; } = [];

    /// <summary>
    /// Keyed by building id, including those still in their first construction at level -1.
    /// </summary>
    public Dictionary<string, BuildingDynamicModel> Buildings { get; init; } = [];

    public ResourcesWarehouse Resources { get; init; } = new();

    /// <summary>Its level decides what else may be built.</summary>
    public string MainBuildingId { get; init; } = "MAIN_BUILDING";

    /// <summary>The rules' clock, in seconds. Its owner sets it before each operation.</summary>
    public int Time { get; set; }

    /// <param name="json">A list of templates.</param>
    public void Init(string json) => SetTemplates(JsonConvert.DeserializeObject<BuildingStaticModel[]>(json)
        ?? throw new JsonSerializationException("A list of buildings is missing"));

    /// <summary>
    /// Adds to what is there: a template with a known id replaces the old one, and those not in the
    /// list stay. Buildings hold only the template id, so they follow the new definition at once.
    /// </summary>
    public void SetTemplates(IEnumerable<BuildingStaticModel> templates)
    {
        foreach (var template in templates)
        {
            Templates[template.Id] = template;
        }
    }

    /// <summary>Of two buildings with one id, the first stays.</summary>
    public void SetData(IEnumerable<BuildingDynamicModel> buildings)
    {
        foreach (var building in buildings)
        {
            // Loading over existing buildings leaves them untouched; ClearData has to come first
            // if they are to be replaced.
            Buildings.TryAdd(building.Id, building);
        }
    }

    /// <summary>
    /// An unknown id gives null, which callers turn into a refusal or skip.
    /// </summary>
    public BuildingStaticModel? GetTemplate(string id) => Templates.GetValueOrDefault(id);

    public BuildingDynamicModel? GetData(string id) => Buildings.GetValueOrDefault(id);

    /// <summary>Forgets a building, which still counts towards the limit of its kind.</summary>
    public void RemoveData(string id)
    {
        // An unknown id is passed over and leaves no trace in the count.
        if (Buildings.Remove(id, out var building))
        {
            _removedTemplates.Add(building.TemplateId);
        }
    }

    /// <summary>
    /// Two standing buildings of a template and one removed make 3. Those under construction count
    /// from the moment they are added.
    /// </summary>
    public int QuantityOf(string templateId) =>
        Buildings.Values.Count(building => building.TemplateId == templateId) + _removedTemplates.Count(id => id == templateId);

    /// <summary>
    /// Each id is followed by a comma, also the last: templates a and b give [a,b,], and none give
    /// [].
    /// </summary>
    public string TemplatesList() => $"[{string.Concat(Templates.Keys.Select(id => $"{id},"))}]";

    /// <summary>
    /// Also forgets the removed ones, so the limits of each kind start from zero again. The map is
    /// emptied in place, which its owner sees too.
    /// </summary>
    public void ClearData()
    {
        Buildings.Clear();
        _removedTemplates.Clear();
    }

    public void ClearTemplates() => Templates.Clear();

    /// <summary>
    /// The stock and the clock keep their values.
    /// </summary>
    public void Clear()
    {
        ClearData();
        ClearTemplates();
    }

    /// <summary>
    /// On true both models are set and there is no refusal. On false the building may still be set,
    /// when only its template is missing, so callers must go by the result.
    /// </summary>
    internal bool TryFind(
        string id,
        [NotNullWhen(true)] out BuildingDynamicModel? building,
        [NotNullWhen(true)] out BuildingStaticModel? template,
        [NotNullWhen(false)] out BuildingOperationRecord? refusal)
    {
        building = GetData(id);
        template = building is null ? null : GetTemplate(building.TemplateId);
        // The refusal for a missing template names the template but no building id.
        refusal = building is null ? Refuse(ErrorCodes.BuildingsInvalidInstanceId, id)
            : template is null ? Refuse(ErrorCodes.BuildingsInvalidTemplateId, null, building.TemplateId)
            : null;
        return refusal is null;
    }

    /// <summary>
    /// The error code keeps its default, which is what makes the record a success. Without
    /// resources the list is empty and Amount reads 0.
    /// </summary>
    internal BuildingOperationRecord Succeed(BuildingDynamicModel building, params ResourceAmount[] resources) => new()
    {
        Time = Time,
        BuildingDataId = building.Id,
        BuildingTemplateId = building.TemplateId,
        Resources = resources,
    };

    internal BuildingOperationRecord Refuse(int code, BuildingDynamicModel building) => Refuse(code, building.Id, building.TemplateId);

    /// <summary>
    /// Only builds the record and changes nothing. A code without a message below throws, so a new
    /// kind of refusal needs its entry in the switch before it is used.
    /// </summary>
    internal BuildingOperationRecord Refuse(int code, string? id, string? templateId = null) => new()
    {
        Time = Time,
        ErrorCode = code,
        BuildingDataId = id,
        BuildingTemplateId = templateId,
        Message = code switch
        {
            ErrorCodes.BuildingsNoResources => $"Not enough resource to build {id} with template {templateId}",
            ErrorCodes.BuildingsInvalidOperation => $"Invalid operation over {id} with template {templateId}",
            ErrorCodes.BuildingsInvalidDefinition => $"Building construction definition with template {templateId} is invalid.",
            ErrorCodes.BuildingsMainBuildingMissing => $"Missing main building to build {id} with template {templateId}",
            ErrorCodes.BuildingsInvalidMainBuildingLevel =>
                $"Main building level requirement not met by {id} with template {templateId}",
            ErrorCodes.BuildingsMaxQuantityReached => $"Max amount of buildings of type {templateId} when building {id}",
            ErrorCodes.BuildingsMaxLevelReached => $"Building {id} with template {templateId} has reached max level.",
            ErrorCodes.BuildingsInvalidTemplateId => $"Missing template with id {templateId}",
            ErrorCodes.BuildingsNoProduction => $"Building {id} with template {templateId} has no production defined.",
            ErrorCodes.BuildingsInvalidInstanceId => $"Missing instance with id {id}",
            ErrorCodes.BuildingsInvalidId => $"Id {id} is not valid for new buildings. It should contain at least a letter.",
            ErrorCodes.BuildingUsedId => $"Id {id} is already in use by another building. Use unique Ids.",
            ErrorCodes.BuildingStateInvalid =>
                $"Building {id} with template {templateId} is in a state where the operation can't be performed.",
            ErrorCodes.BuildingsWorkerNotAvailable =>
                $"Building {id} with template {templateId} needs a worker but there is none available.",
            _ => throw new ArgumentOutOfRangeException(nameof(code), code, "The rules of buildings do not know this refusal"),
        },
    };
}
