/*
 * Checks how the warehouses turn plain character and player data into linked objects. A link to
 * somebody who is not in the data yet stays pending, and ResolvePending tells whether all are
 * settled. New data is taken in when a message or a claimed present announces it, so the tests
 * change the data first and then cause the announcement.
 */
using Gatehouse.Framework.Data.Characters;
using Gatehouse.Framework.Data.Models;
using Gatehouse.Framework.Data.Prizes;
using Gatehouse.Framework.Foundation.Messages;
using Gatehouse.Framework.Metagame.Characters;
using Gatehouse.Framework.Metagame.Inbox;
using Xunit;

namespace Gatehouse.Prison.Tests.Town;

public sealed class CharacterWarehouseTests : IDisposable
{
    private readonly TownHost _town = new();

    public void Dispose() => _town.Dispose();

    [Fact]
    public void Characters_are_linked_to_whom_they_become_and_to_their_players()
    {
        var (gameData, player) = (_town.Get<GameStaticModel>(), _town.Get<GameDynamicModel>());
        var (characters, players) = (_town.Get<CharacterWarehouse>(), _town.Get<PlayerWarehouse>());
        var hero = player.MainPlayer!.Id;
        // VETERAN is copied before MAIN gets its target, so the copy has no target of its own and
        // does not point to itself.
        gameData.Characters["VETERAN"] = gameData.Characters["MAIN"] with { Id = "VETERAN" };
        gameData.Characters["MAIN"] = gameData.Characters["MAIN"] with { EvolutionTarget = "VETERAN" };
        player.Players["team"] = new PlayerDynamicModel { OwnedCharactersId = [hero, "old"] };
        characters.Refill();
        players.Refill();
        // Nobody is a VETERAN yet and the team owns an unknown "old", so each warehouse has a link
        // it cannot settle.
        Assert.False(characters.ResolvePending());
        Assert.False(players.ResolvePending());

        player.Characters["old"] = new CharacterDynamicModel { Id = "old", TemplateId = "VETERAN" };
        // The message has no prizes in it, but it makes the warehouse look at the data again, and
        // the one new character settles both links.
        _town.Get<MessageBusController>().Notify(new EventGachaCallSuccessful([]));
        Assert.True(players.ResolvePending());
        Assert.Equal("old", characters.Find(hero)!.EvolutionTarget!.Data.Id);
        Assert.Equal([hero, "old"], players.Single().OwnedCharacters.Select(character => character.Data.Id));

        var old = characters.Find("old");
        player.MainPlayer.TemplateId = "VETERAN";
        characters.Renew(hero);
        Assert.Equal("VETERAN", characters.MainCharacter!.Template.Id);
        // Renewing one character builds him again from his changed template and leaves the objects
        // of the others as they are, so references to them stay good.
        Assert.Same(old, characters.Find("old"));
    }

    [Fact]
    public void Whoever_comes_by_mail_is_there_at_once()
    {
        _town.Get<GameDynamicModel>().Characters["guest"] = new CharacterDynamicModel { Id = "guest", TemplateId = "SETTLER" };
        _town.Wait(_town.Get<CoreInBoxSystem>().Claim("PRESENT"));
        Assert.NotNull(_town.Get<CharacterWarehouse>().Find("guest"));
    }
}
