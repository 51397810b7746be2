using Gatehouse.Framework.Foundation;
using Newtonsoft.Json.Linq;

namespace Gatehouse.Framework.LocalServer.Metagame;

/// <summary>Knows of no fights, since nobody here attacks, and says so to every player.</summary>
internal sealed class CombatCommands(ServerRecords records) : ICommandFamily
{
    public IEnumerable<(string Path, Func<ServerRequest, JObject> Answer)> Commands =>
    [
        ("CombatLog/RefreshData", request => records.Find(request.Text("id_user")) is null ? throw new RefusalException(ErrorCodes.UnableToLoadUser) : []),
    ];
}
