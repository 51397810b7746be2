/*
 * Answers the game's own requests on the local server. The table in Commands pairs each path with
 * a handler, which reads its parameters from the request, works out the change and returns just
 * the members the reply needs. The class holds no player state: a change is a copy of the account
 * handed to the records. Spending is checked before that copy is made, so a refused request
 * changes nothing.
 */
using Gatehouse.Framework.Backend.Client;
using Newtonsoft.Json.Linq;

namespace Gatehouse.Framework.Backend.LocalServer;

/// <summary>What belongs to the running game: its data, its progress, its messages.</summary>
internal sealed class GameCommands(ServerRecords records, GameDataFile gameData) : ICommandFamily
{
    private const string Gems = "gems";

    public IEnumerable<(string Path, Func<ServerRequest, JObject> Answer)> Commands =>
    [
        ("GameData/Refresh", Refresh),
        ("Progress/Set", SetProgress),
        ("User/UpdateToken", UpdateToken),
        ("User/UsePremium", UsePremium),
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

    private JObject UsePremium(ServerRequest request)
    {
        var (account, amount) = (request.Account, request.Number("amount"));
        // Without this check a negative amount would add gems: 10 - (-5) is 15.
        if (amount <= 0)
        {
            throw ServerRequest.Bad();
        }

        // A player with no entry for gems counts as having 0. With 50 gems, an amount of 50 leaves
        // 0 and passes, while 51 gives -1 and is refused.
        var left = account.Resources.GetValueOrDefault(Gems) - amount;
        if (left < 0)
        {
            throw new RefusalException(ErrorCodes.UserFillWarehouseInsufficientPremium);
        }

        records.Keep(account with { Resources = account.Resources.SetItem(Gems, left) });
        return new JObject { ["player"] = new JObject { ["resources"] = new JObject { [Gems] = left } } };
    }
}
