/*
 * Turns a character into the one that his template names as its evolution. Evolve checks the
 * request, takes the needed items through Take, changes the character, and charges the price. The
 * account is kept only after all of this, so a refusal at any step leaves the records as they
 * were.
 */
using Gatehouse.Engine;
using Gatehouse.Framework.Data.Characters;
using Gatehouse.Framework.Data.Items;
using Gatehouse.Framework.Foundation;
using Newtonsoft.Json.Linq;

namespace Gatehouse.Framework.LocalServer.Metagame;

/// <summary>Lets a character who has come to his highest level become another. What he carries stays with him.</summary>
internal sealed class CharacterCommands(ServerRecords records, GameDataFile gameData, IClock clock) : ICommandFamily
{
    private const string Characters = "characters";
    private const string Items = "items";
    private const int FirstLevel = 1;

    public IEnumerable<(string Path, Func<ServerRequest, JObject> Answer)> Commands => [("CharacterService/EvolveCharacter", Evolve)];

    /// <summary>Takes things from their stacks. One that is used up keeps its slot.</summary>
    private static void Take(IEnumerable<ItemDynamicModel> stacks, int quantity)
    {
        // Empties the stacks in turn until the quantity is met: 6 out of stacks of 3 and 5 leaves
        // 0 and 2. Anything still missing after the last stack is a refusal.
        foreach (var stack in stacks)
        {
            var taken = Math.Min(stack.Quantity, quantity);
            (stack.Quantity, quantity) = (stack.Quantity - taken, quantity - taken);
        }

        if (quantity > 0)
        {
            throw new RefusalException(ErrorCodes.CharacterNoFragments);
        }
    }

    private JObject Evolve(ServerRequest request)
    {
        // Called for its check alone; the time it returns is not used.
        request.Time("time", clock, ErrorCodes.CharacterInvalidTime);
        var (account, id) = (request.Account, request.Text("id"));
        var (characters, items) = (account.Read<CharacterDynamicModel>(Characters), account.Read<ItemDynamicModel>(Items));
        var character = characters.Values.FirstOrDefault(character => character.Id == id) ?? throw new RefusalException(ErrorCodes.CharacterInvalidInstanceId);
        var template = gameData.Characters.GetValueOrDefault(character.TemplateId) ?? throw new RefusalException(ErrorCodes.CharacterInvalidTemplateId);
        // Must come before the checks, which compare this level with the highest. Without a reset
        // it is also the level that is kept.
        character.Level.Value = template.LevelOf(character);
        // The first reason that applies is reported: no evolution, then an unknown target, then
        // too low a level.
        var code = template.EvolutionTarget.Length == 0 ? ErrorCodes.CharacterMaxRarityReached
            : !gameData.Characters.ContainsKey(template.EvolutionTarget) ? ErrorCodes.CharacterInvalidDefinition
            : character.Level.Value < template.MaxLevel ? ErrorCodes.CharacterMaxLevelNeeded
            : ErrorCodes.CharacterNone;
        if (code != ErrorCodes.CharacterNone)
        {
            throw new RefusalException(code);
        }

        // Pairs items and quantities by position. An item listed twice draws on what the first
        // round left in the stacks.
        foreach (var (item, quantity) in template.EvolutionItems.Zip(template.EvolutionQuantity))
        {
            Take(items.Values.Where(stack => stack.TemplateId == item), quantity);
        }

        character.TemplateId = template.EvolutionTarget;
        if (gameData.Configuration.EvolutionReset)
        {
            (character.Level.Value, character.Xp.Value) = (FirstLevel, 0);
        }

        // The price is that of the old template, which the variable still holds although the
        // character has moved on. Each price is paid from what the one before left.
        account = template.GetEvolutionPrice()
            .Aggregate(account, static (account, price) => account.Pay(price.Resource, price.Amount, ErrorCodes.CharacterNoResources))
            .With(Characters, characters).With(Items, items);
        records.Keep(account);
        return new JObject { ["dynamicData"] = ServerReply.Whole(account, Characters, Items)["dynamicData"] };
    }
}
