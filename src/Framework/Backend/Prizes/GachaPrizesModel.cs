namespace Gatehouse.Framework.Backend.Prizes;

/// <summary>One prize that the server has granted.</summary>
public sealed class GachaPrizesModel
{
    /// <summary>The name of what kind of prize it is.</summary>
    public string type { get; set; } = "";

    public string json { get; set; } = "";

    public int value { get; set; }

    public bool highlight { get; set; }

    public string[] items_created { get; set; } = [];

    public string[] characters_created { get; set; } = [];
}
