using Gatehouse.Engine;
using Newtonsoft.Json;

namespace Gatehouse.Framework.Metagame.Prizes;

/// <summary>Draws a chest, and from it prizes that repeat as little as possible.</summary>
public sealed class GachaController(Chance chance)
{
    private const int MostDraws = 15;
    private const int Certain = 10000;

    private readonly Dictionary<string, List<PrizeCategory>> _categories = [];
    private readonly Dictionary<string, List<Chest>> _gachas = [];

    /// <summary>Adds a <see cref="GachaDefinition"/>, whose names replace those that are known.</summary>
    public void SetDefinition(string json)
    {
        var definition = JsonConvert.DeserializeObject<GachaDefinition>(json)
            ?? throw new JsonSerializationException("A definition of prizes is missing");
        foreach (var (name, prizes) in definition.Categories)
        {
            _categories[name] = prizes;
        }

        foreach (var (name, chests) in definition.Gachas)
        {
            _gachas[name] = chests;
        }
    }

    /// <summary>Takes a prize out of all further draws.</summary>
    public void RemoveJsonFromCategoriesPrizes(string json)
    {
        foreach (var prizes in _categories.Values)
        {
            prizes.RemoveAll(prize => prize.Json == json);
        }
    }

    public Chest? GetRandomChest(string gachaName)
    {
        var chests = _gachas.GetValueOrDefault(gachaName, []);
        var left = Below(chests.Sum(chest => chest.Weight));
        return chests.Find(chest => (left -= chest.Weight) < 0);
    }

    /// <returns>None when there is no such gacha.</returns>
    public List<PrizeResult>? Launch(string gachaName)
    {
        if (!_gachas.ContainsKey(gachaName))
        {
            return null;
        }

        var results = new List<PrizeResult>();
        if (GetRandomChest(gachaName) is not { } chest)
        {
            return results;
        }

        var columns = chest.Prizes.ConvertAll(entry => Draw(entry, results));
        if (chest.ForceTotal > 0)
        {
            ForceTotal(chest.ForceTotal, [.. chest.ForceTotalColumns.SelectMany(column => columns.ElementAtOrDefault((column ?? 0) - 1) ?? [])]);
        }

        return results;
    }

    /// <summary>Moves the quantities, the first ones first, as far as their bounds allow.</summary>
    private static void ForceTotal(int total, List<PrizeResult> prizes)
    {
        var missing = total - prizes.Sum(prize => prize.Value);
        foreach (var prize in prizes.TakeWhile(_ => missing != 0))
        {
            var wanted = prize.Value + missing;
            prize.Value = missing >= 0 ? Math.Min(wanted, prize.Max) : Math.Max(wanted, prize.Min);
            missing = wanted - prize.Value;
        }
    }

    /// <returns>The new prizes, the last one first. A repeated one is only among the results: its quantity is never forced.</returns>
    private List<PrizeResult> Draw(PrizeChest entry, List<PrizeResult> results)
    {
        var column = new List<PrizeResult>();
        if (_categories.GetValueOrDefault(entry.Category) is not { Count: > 0 } prizes)
        {
            return column;
        }

        for (var left = entry.Qty; left > 0 && entry.Probability * Certain > Below(Certain); left--)
        {
            var prize = Draw(entry, prizes);
            for (var draws = 1; draws < MostDraws && IsRepeated(prize); draws++)
            {
                prize = Draw(entry, prizes);
            }

            if (!IsRepeated(prize))
            {
                column.Insert(0, prize);
            }

            results.Add(prize);
        }

        return column;

        bool IsRepeated(PrizeResult prize) => results.Exists(other => other.Type == prize.Type && other.Json == prize.Json);
    }

    private PrizeResult Draw(PrizeChest entry, List<PrizeCategory> prizes)
    {
        var prize = chance.Pick(prizes)!;
        return new PrizeResult
        {
            Type = prize.Type,
            Json = prize.Json.StartsWith('%') ? chance.Pick(prize.Json[1..].Split(','))! : prize.Json,
            Highlight = entry.Highlight,
            Min = entry.Min,
            Max = entry.Max,
            Value = entry.Min + Below(entry.Max - entry.Min + 1),
        };
    }

    /// <summary>From 0 on. Also 0 when there is nothing below.</summary>
    private int Below(int end) => chance.Next(0, Math.Max(1, end));
}
