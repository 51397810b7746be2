namespace Gatehouse.Framework.Backend.Client;

/// <summary>How a web request has ended.</summary>
/// <param name="Status">The HTTP status, or 0 when no answer arrived.</param>
/// <param name="Content">The body, whatever the status.</param>
public readonly record struct WebReply(int Status, byte[] Content)
{
    /// <summary>Nobody has answered.</summary>
    public static readonly WebReply None = new(0, []);

    public bool HasArrived => Status != 0;

    public string Text => new StreamReader(new MemoryStream(Content)).ReadToEnd();
}
