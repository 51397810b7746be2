/*
 * Builds the board anew from the accounts in the records at each call, so a reply shows the scores
 * as they are kept by then. The refresh command and the login both go through Rankings and so
 * answer in the same form.
 */
using Newtonsoft.Json.Linq;

namespace Gatehouse.Framework.LocalServer.Metagame;

/// <summary>Keeps one leader board: whose main character has the most experience.</summary>
internal sealed class RankingCommands(ServerRecords records) : ICommandFamily
{
    private const string Board = "experience";

    public IEnumerable<(string Path, Func<ServerRequest, JObject> Answer)> Commands =>
        [("User/RefreshRanking", request => new JObject { ["rankingData"] = Rankings(request.Account) })];

    public void AddToLogin(JObject answer, Account account) => answer["rankingData"] = Rankings(account);

    private static int ScoreOf(Account account) => account.FindMainCharacter()?.Xp.Value ?? 0;

    private JObject Rankings(Account player)
    {
        // The sort is stable: with scores 50, 80 and 50 the second account leads, and the other
        // two stay in the order of the records. Positions therefore count from 0, and a player
        // whom the records don't hold gets -1.
        var board = records.Accounts.Select(account => (account.Id, account.Nick, Score: ScoreOf(account))).OrderByDescending(entry => entry.Score).ToList();
        return new JObject
        {
            ["rankings"] = new JObject
            {
                [Board] = new JObject
                {
                    ["ranking"] = new JArray(board.Select(entry => new JObject { ["id_user"] = entry.Id, ["nick"] = entry.Nick, ["ranking_score"] = entry.Score })),
                    ["position"] = board.FindIndex(entry => entry.Id == player.Id),
                    ["score"] = ScoreOf(player),
                },
            },
        };
    }
}
