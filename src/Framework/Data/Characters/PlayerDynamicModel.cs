namespace Gatehouse.Framework.Data.Characters;

/// <summary>What a player owns, by id.</summary>
public class PlayerDynamicModel
{
    public string[] OwnedCharactersId { get; set; } = [];

    public string[] OwnedItemsId { get; set; } = [];

    public string[] OwnedBuildingsId { get; set; } = [];
}
