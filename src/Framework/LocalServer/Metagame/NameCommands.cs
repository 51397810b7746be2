/*
 * Renames the player after checking the trimmed name against all other accounts and the
 * neighbours, whatever the case.
 */
using Gatehouse.Framework.Data.Friends;
using Gatehouse.Framework.Foundation;
using Newtonsoft.Json.Linq;

namespace Gatehouse.Framework.LocalServer.Metagame;

/// <summary>Lets the player choose a name that nobody else has.</summary>
internal sealed class NameCommands(ServerRecords records, GameDataFile gameData) : ICommandFamily
{
    private const int LongestNick = 20;

    public IEnumerable<(string Path, Func<ServerRequest, JObject> Answer)> Commands => [("User/UpdateNick", Update)];

    private JObject Update(ServerRequest request)
    {
        var (account, nick) = (request.Account, request.Text("nick").Trim());
        // The player's own account is left out, so that he can change just the case of his name:
        // "anna" may become "Anna", as the comparison with his present nick below is exact.
        var others = records.Accounts.Where(other => other.Id != account.Id).Select(static other => other.Nick)
            .Concat(gameData.Read<Friend>("neighbours").Keys);
        // Allows 1 to 20 characters, counted after trimming.
        if (nick.Length is 0 or > LongestNick || nick.Any(char.IsControl) || others.Contains(nick, StringComparer.OrdinalIgnoreCase))
        {
            throw new RefusalException(ErrorCodes.UsedOrInvalidNick);
        }

        if (nick == account.Nick)
        {
            throw new RefusalException(ErrorCodes.UserAlreadyHasNick);
        }

        records.Keep(account with { Nick = nick });
        return new JObject { ["player"] = new JObject { ["nick"] = nick } };
    }
}
