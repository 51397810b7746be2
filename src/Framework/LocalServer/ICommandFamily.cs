using Newtonsoft.Json.Linq;

namespace Gatehouse.Framework.LocalServer;

/// <summary>Commands that belong together, by their path. Each answers with the members of its reply.</summary>
internal interface ICommandFamily
{
    IEnumerable<(string Path, Func<ServerRequest, JObject> Answer)> Commands { get; }

    /// <summary>Adds to the answer of a login what the family knows of the player, beside the belongings: those are in it already.</summary>
    void AddToLogin(JObject answer, Account account)
    {
    }
}
