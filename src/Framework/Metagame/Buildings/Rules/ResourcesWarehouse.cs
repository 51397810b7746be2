using Gatehouse.Framework.Data.Buildings;
using Newtonsoft.Json;

namespace Gatehouse.Framework.Metagame.Buildings.Rules;

/// <summary>The stock that buildings are paid from. Idle workers lie in it like wood and gold.</summary>
public sealed class ResourcesWarehouse
{
    /// <summary>Under this id seconds have a price.</summary>
    public const string TimeId = "time";

    /// <summary>What a price is when something in it has none.</summary>
    public const int NoPrice = -1;

    private readonly Dictionary<string, int> _amounts = [];

    /// <summary>May be the game data's own map.</summary>
    public Dictionary<string, ResourceStaticModel> Definitions { get; init; } = [];

    /// <param name="json">A list of definitions.</param>
    public void Init(string json) => InitWithArray(JsonConvert.DeserializeObject<ResourceStaticModel[]>(json)
        ?? throw new JsonSerializationException("A list of resources is missing"));

    /// <summary>Brings each of these resources to the amount that a new player has.</summary>
    public void InitWithArray(IEnumerable<ResourceStaticModel> definitions)
    {
        foreach (var definition in definitions)
        {
            Definitions[definition.Id] = definition;
            Set(definition.Id, definition.Initial);
        }
    }

    public int Get(string resource) => _amounts.GetValueOrDefault(resource);

    public void Set(string resource, int amount) => _amounts[resource] = amount;

    public bool HasEnough(string resource, int amount) => resource == ResourceStaticModel.None || Get(resource) >= amount;

    public bool Spend(string resource, int amount)
    {
        if (amount < 0 || Get(resource) < amount)
        {
            return false;
        }

        Set(resource, Get(resource) - amount);
        return true;
    }

    public bool Store(string resource, int amount)
    {
        if (amount < 0)
        {
            return false;
        }

        Set(resource, Get(resource) + amount);
        return true;
    }

    /// <returns>Empty when no resource is the premium one.</returns>
    public string GetPremiumId() => Definitions.Values.FirstOrDefault(definition => definition.Premium)?.Id ?? "";

    public int GetPremium() => Get(GetPremiumId());

    /// <returns><see cref="NoPrice"/> for an amount of something that nobody has defined: it must not be free.</returns>
    public int CalculateConversionToPremium(string resource, int amount)
    {
        if (amount < 0 || resource == ResourceStaticModel.None)
        {
            return 0;
        }

        if (!Definitions.TryGetValue(resource, out var definition))
        {
            return amount == 0 ? 0 : NoPrice;
        }

        var (ranges, values) = (definition.PremiumConversionRange, definition.PremiumConversionValue);
        return definition.InterpolateConversion
            ? InterpolatedValueByRange(amount, ranges, values)
            : ValueByRange(amount, ranges, values);
    }

    /// <summary>The value of the last step that the amount reaches.</summary>
    public static int ValueByRange(int amount, int[] ranges, int[] values)
    {
        var step = Array.FindLastIndex(ranges, range => range <= amount);
        return step < 0 ? 0 : values[step];
    }

    /// <summary>The value between two steps, rounded up. The first line begins at nothing, the last one goes on.</summary>
    public static int InterpolatedValueByRange(int amount, int[] ranges, int[] values)
    {
        if (ranges.Length == 0)
        {
            return 0;
        }

        var next = Array.FindIndex(ranges, range => range > amount);
        var upper = next < 0 ? ranges.Length - 1 : next;
        var (lowerRange, lowerValue) = upper > 0 ? (ranges[upper - 1], values[upper - 1]) : (0, 0);
        if (next < 0 && (upper == 0 || ranges[upper] == lowerRange))
        {
            return values[upper];
        }

        var share = (amount - lowerRange) / (double)(ranges[upper] - lowerRange);
        return Math.Max(0, (int)Math.Ceiling((lowerValue * (1 - share)) + (share * values[upper])));
    }
}
