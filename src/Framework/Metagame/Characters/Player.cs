/*
 * Ties the players of an account to the characters they own. Refill registers them with empty
 * lists, and ResolveReferences then looks their ids up in CharacterWarehouse, which therefore has
 * to be filled before.
 */
using Gatehouse.Framework.Data;
using Gatehouse.Framework.Data.Characters;
using Gatehouse.Framework.Data.Models;

namespace Gatehouse.Framework.Metagame.Characters;

/// <summary>For games in which several players share the characters of one account.</summary>
public sealed class Player(PlayerDynamicModel data)
{
    public PlayerDynamicModel Data => data;

    public IReadOnlyList<Character> OwnedCharacters { get; set; } = [];
}

/// <inheritdoc cref="Player"/>
public sealed class PlayerWarehouse(GameDynamicModel player, CharacterWarehouse characters) : DataWarehouse<Player>, IPlayerWarehouse
{
    public void Refill()
    {
        Clear();
        foreach (var (id, data) in player.Players)
        {
            Register(id, new Player(data));
        }
    }

    public override bool ResolveReferences(Player model)
    {
        model.OwnedCharacters = [.. model.Data.OwnedCharactersId.Select(characters.Find).OfType<Character>()];
        // Ids without a character were dropped above, so three ids with two found give a list of
        // two and false.
        return model.OwnedCharacters.Count == model.Data.OwnedCharactersId.Length;
    }
}
