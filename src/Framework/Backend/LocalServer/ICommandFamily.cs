using Newtonsoft.Json.Linq;

namespace Gatehouse.Framework.Backend.LocalServer;

/// <summary>Commands that belong together, by their path. Each answers with the members of its reply.</summary>
internal interface ICommandFamily
{
    IEnumerable<(string Path, Func<ServerRequest, JObject> Answer)> Commands { get; }
}
