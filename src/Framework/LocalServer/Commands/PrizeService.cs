using Gatehouse.Engine;
using Gatehouse.Framework.Data.Characters;
using Gatehouse.Framework.Data.Items;
using Gatehouse.Framework.Data.Prizes;
using Gatehouse.Framework.Foundation;
using Gatehouse.Framework.Metagame.Items;
using Gatehouse.Framework.Metagame.Prizes;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Gatehouse.Framework.LocalServer.Commands;

/// <summary>Draws prizes by the definition that the server keeps to itself, and gives the player whatever a prize promises.</summary>
internal sealed class PrizeService(GameDataFile gameData, Chance chance, RandomIdGenerator ids)
{
    private const string Items = "items";
    private const string Inventories = "inventories";
    private const string Characters = "characters";

    private readonly Lazy<GachaController> _gachas = new(() =>
    {
        var gachas = new GachaController(chance);
        gachas.SetDefinition((gameData.Own["prizes"] ?? new JObject()).ToString(Formatting.None));
        return gachas;
    });

    /// <param name="gacha">What is drawn from. Many packs name none, and bring no prizes.</param>
    public List<GachaPrizesModel> Draw(string gacha) => gacha.Length == 0 ? [] : _gachas.Value.Launch(gacha)?.ConvertAll(prize => new GachaPrizesModel
    {
        TypeName = prize.Type,
        Json = prize.Json,
        Value = prize.Value,
        Highlight = prize.Highlight,
    }) ?? throw new RefusalException(ErrorCodes.GachaNotFound);

    /// <summary>Gives the player what the prizes promise, and notes in them what was made for him.</summary>
    /// <exception cref="RefusalException">There is no room for all of it. Then he has none of it.</exception>
    public Account Grant(Account account, IEnumerable<GachaPrizesModel> prizes) =>
        prizes.Aggregate(account, (account, prize) => prize.Type switch
        {
            _ when prize.Value < 1 => account,
            GachaType.RESOURCES => account.Receive(prize.Json, prize.Value),
            GachaType.ITEMS => GrantItem(account, prize),
            GachaType.CHARACTERS => GrantCharacters(account, prize),
            _ => account,
        });

    /// <summary>Tells the game its prizes, with everything that they have changed and all that the player has of these kinds.</summary>
    public static JObject Answer(Account account, IReadOnlyCollection<GachaPrizesModel> prizes, params IEnumerable<string> kinds)
    {
        var changed = prizes.SelectMany(static prize => prize.Type switch
        {
            GachaType.ITEMS => [Items, Inventories],
            GachaType.CHARACTERS => (string[])[Characters],
            _ => [],
        });
        var answer = ServerReply.Whole(account, kinds.Union(changed));
        answer["prizes"] = Account.Write(prizes);
        return answer;
    }

    private Account GrantItem(Account account, GachaPrizesModel prize)
    {
        var (items, inventories) = (account.Read<ItemDynamicModel>(Items), account.Read<InventoryDynamicModel>(Inventories));
        var rules = new ItemOperations(gameData.Read<ItemStaticModel>(Items), gameData.Read<InventoryStaticModel>(Inventories), items, inventories);
        var id = ids.GenerateNewId();

        // Nobody is dressed by a prize.
        var code = inventories.Keys.Select(rules.FindInventory).OfType<Inventory>().Where(inventory => !inventory.Template.AffectOwner)
            .Select(inventory => rules.AddItem(id, prize.Json, inventory, prize.Value))
            .FirstOrDefault(code => code != ErrorCodes.InventoryFull, ErrorCodes.InventoryFull);
        if (code != ErrorCodes.ItemsNone)
        {
            throw new RefusalException(code);
        }

        prize.ItemsCreated = items.ContainsKey(id) ? [id] : [];
        return account.With(Items, items).With(Inventories, inventories);
    }

    private Account GrantCharacters(Account account, GachaPrizesModel prize)
    {
        var characters = account.Read<CharacterDynamicModel>(Characters);
        prize.CharactersCreated = [.. Enumerable.Range(0, prize.Value).Select(_ => ids.GenerateNewId())];
        foreach (var id in prize.CharactersCreated)
        {
            characters[id] = new CharacterDynamicModel { Id = id, TemplateId = prize.Json, Level = { Value = 1 } };
        }

        return account.With(Characters, characters);
    }
}
