/*
 * Shows the level and experience of the main character and lets him evolve. State works out the
 * level from the template and the character's data; Evolve sends the request and words each known
 * refusal with what is still needed. Both read CharacterWarehouse anew, since a promotion changes
 * who the main character is.
 */
using Gatehouse.Framework.Data.Characters;
using Gatehouse.Framework.Foundation;
using Gatehouse.Framework.Metagame.Characters;

namespace Gatehouse.Examples.Town.Services;

/// <summary>Shows what the main character has learned from building. At his highest level he can become another.</summary>
public sealed class ExperienceRow(CharacterSystem system, CharacterWarehouse characters) : ServiceRow
{
    public override string Title => "Experience";

    public override string Icon => "icon_up";

    /// <summary>
    /// The next level's experience is at level + 1, so level 3 reads entry 4. At the highest level
    /// there is no next one, and the check keeps the index from going past it.
    /// </summary>
    public override string State => characters.MainCharacter is { Template: var template, Data: var data } && template.LevelOf(data) is var level
        ? $"{template.Name}, level {level}, {(level < template.MaxLevel ? $"{data.Xp.Value} of {template.ExperienceRequired[level + 1]}" : "the highest")}"
        : "";

    public override IReadOnlyList<ServiceButton> Buttons => characters.MainCharacter is null ? [] : [new("Be promoted", Evolve)];

    /// <summary>
    /// Items come first, then resources, as in "2 medal, 500 GOLD".
    /// </summary>
    private static string PriceOf(CharacterStaticModel template) => string.Join(", ", template.EvolutionItems
        .Zip(template.EvolutionQuantity, static (item, quantity) => $"{quantity} {item.ToLowerInvariant()}")
        .Concat(template.GetEvolutionPrice().Select(static price => $"{price.Amount} {price.Resource}")));

    private async Task<string> Evolve()
    {
        // The button exists only while there is a main character.
        var character = characters.MainCharacter!;
        var call = await system.Evolve(character.Data.Id);
        // Success names the character read after the call; a refusal uses the one from before,
        // whose price or level was not met.
        return call.IsOk ? $"You are {characters.MainCharacter!.Template.Name} now" : Outcome(call, call.ErrorCode switch
        {
            ErrorCodes.CharacterMaxLevelNeeded => $"Build until you have level {character.Template.MaxLevel}",
            ErrorCodes.CharacterMaxRarityReached => "There is no higher place",
            ErrorCodes.CharacterNoFragments or ErrorCodes.CharacterNoResources => $"It takes {PriceOf(character.Template)}",
            _ => "",
        });
    }
}
