namespace Gatehouse.Framework.Data.Inbox;

/// <summary>A text that the game's own sheets hold, or that the server sends in every language.</summary>
public sealed class TextType
{
    /// <summary>Whether the text is found by its key.</summary>
    public bool translate { get; set; }

    /// <summary>A key of the sheet "MESSAGES", or a sheet's name, "/" and a key of that.</summary>
    public string key { get; set; } = "";

    /// <summary>The text by language, such as EN.</summary>
    public Dictionary<string, string> translations { get; set; } = [];
}
