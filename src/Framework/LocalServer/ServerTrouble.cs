namespace Gatehouse.Framework.LocalServer;

/// <summary>How the local server fails, for those who want to see what the game makes of it.</summary>
public enum ServerTrouble
{
    None,

    /// <summary>It can't be reached.</summary>
    Refuse,

    /// <summary>It never answers.</summary>
    Silent,

    /// <summary>It sends half a reply.</summary>
    Broken,

    /// <summary>It sends a web page that says sorry.</summary>
    Page,

    /// <summary>It does what it is asked for, but the connection is lost before the first answer to each request.</summary>
    Lose,
}
