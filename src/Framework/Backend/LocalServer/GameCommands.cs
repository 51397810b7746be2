using Newtonsoft.Json.Linq;

namespace Gatehouse.Framework.Backend.LocalServer;

/// <summary>What belongs to the running game: its data, its progress, its messages.</summary>
internal sealed class GameCommands(ServerRecords records, GameDataFile gameData) : ICommandFamily
{
    public IEnumerable<(string Path, Func<ServerRequest, JObject> Answer)> Commands =>
    [
        ("GameData/Refresh", Refresh),
        ("Progress/Set", SetProgress),
        ("User/UpdateToken", UpdateToken),
        ("echo", request => new JObject { ["message"] = request.Text("voice") }),
    ];

    private JObject Refresh(ServerRequest request)
    {
        _ = request.Account;
        return new JObject { ["gameData"] = gameData.Data };
    }

    private JObject SetProgress(ServerRequest request)
    {
        var (account, chapter, level) = (request.Account, request.Text("chapter"), request.Number("current_level"));
        records.Keep(account with { Progress = account.Progress.SetItem(chapter, level) });
        return new JObject { ["dynamicData"] = ServerReply.Progress([new(chapter, level)]) };
    }

    private JObject UpdateToken(ServerRequest request)
    {
        records.Keep(request.Account with { Token = request.Text("token") });
        return [];
    }
}
