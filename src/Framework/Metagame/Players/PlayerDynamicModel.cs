namespace Gatehouse.Framework.Metagame.Players;

/// <summary>What a player owns, by id.</summary>
public class PlayerDynamicModel
{
    public string[] ownedCharactersId { get; set; } = [];

    public string[] ownedItemsId { get; set; } = [];

    public string[] ownedBuildingsId { get; set; } = [];
}
