/*
 * Opens a session for a new or a returning player. Register makes an account under a random id,
 * and Login takes up the one that the client names, or a fresh one under the same id. Both end in
 * Open, which checks the client's version, fills in the account, keeps it and builds the answer.
 * The command families then add their own parts to that answer.
 */
using System.Collections.Immutable;
using System.Security.Cryptography;
using System.Text.RegularExpressions;
using Gatehouse.Engine;
using Gatehouse.Engine.Wiring;
using Gatehouse.Framework.Foundation;
using Gatehouse.Framework.Foundation.Formatting;
using Newtonsoft.Json.Linq;

namespace Gatehouse.Framework.LocalServer.Commands;

/// <summary>Opens accounts and sessions.</summary>
internal sealed partial class LoginCommands(ServerRecords records, Sessions sessions, GameDataFile gameData, LinkCommands links, IClock clock) : ICommandFamily
{
    private const string IdPrefix = "index";
    /// <summary>
    /// GetHexString counts characters, so 2 * 16 gives 32 digits. IdForm has that 32 written out:
    /// change both together, or Login refuses the ids that Register makes.
    /// </summary>
    private const int IdBytes = 16;

    /// <summary>
    /// Injected into a field because this class is itself a command family: a constructor that
    /// asked for all families would need itself.
    /// </summary>
    [Inject]
    private readonly IEnumerable<ICommandFamily> _families = null!;

    public IEnumerable<(string Path, Func<ServerRequest, JObject> Answer)> Commands =>
        [("User/Register", Register), ("User/Login", Login)];

    private int Now => clock.UtcNow.ToTimestamp();

    private JObject Register(ServerRequest request)
    {
        var account = NewAccount(IdPrefix + RandomNumberGenerator.GetHexString(2 * IdBytes, lowercase: true)) with { Device = request.Text("device") };
        return Open(request.Has("socialNetworkId")
            ? links.Link(account, request.Text("socialNetwork"), request.Text("socialNetworkId"))
            : account, request);
    }

    private JObject Login(ServerRequest request)
    {
        var id = request.Text("id_user");
        if (!IdForm().IsMatch(id))
        {
            throw new RefusalException(ErrorCodes.UnableToLoadUser);
        }

        // Records that were lost don't cost the player the game: the device still has its save.
        var account = (records.Find(id) ?? NewAccount(id)) with { Id = id };
        // Compares calendar days, not spans of 24 hours: 23:50 and then 00:10 counts as a first
        // login. Open dates a copy, so this account still has the earlier LastLogin.
        var isFirstOfDay = clock.UtcNow.Date != account.LastLogin.ToDateTime().Date;
        var reply = Open(account, request);
        reply["first_session_of_day"] = isFirstOfDay;
        return reply;
    }

    private Account NewAccount(string id) => new() { Id = id, FirstSession = Now };

    private JObject Open(Account account, ServerRequest request)
    {
        // Comes before Keep and sessions.Open, so a client that is too old gets no session.
        if (request.Fraction("version") < gameData.RequiredVersion)
        {
            throw new RefusalException(ErrorCodes.ClientVersionRequireUpdate);
        }

        // What the account has wins over the initial values: initial gold 100 and gems 5, laid
        // under an account with gold 30, give gold 30 and gems 5.
        account = account with
        {
            LastLogin = Now,
            Language = request.Text("lang"),
            Country = request.Text("country"),

            // A resource that came later than the account begins as in a new one.
            Resources = gameData.InitialResources.ToImmutableSortedDictionary().SetItems(account.Resources),
            Belongings = gameData.InitialBelongings(account.Id).ToImmutableSortedDictionary().SetItems(account.Belongings),
        };
        records.Keep(account);
        var answer = new JObject
        {
            ["session"] = sessions.Open(account.Id),
            ["time_reference"] = Now,
            ["gameDataBundle"] = new JObject { ["bundleName"] = GameDataFile.FileName, ["crc"] = gameData.Crc },
            ["player"] = ServerReply.Player(account),
            ["dynamicData"] = ServerReply.Belongings(account),
            ["rankingData"] = new JObject { ["rankings"] = new JObject() },
            ["chat_history"] = new JObject(),
        };
        foreach (var family in _families)
        {
            family.AddToLogin(answer, account);
        }

        return answer;
    }

    /// <summary>
    /// The \z allows no line break at the end, which $ would let through. Capital hex digits are
    /// refused too.
    /// </summary>
    [GeneratedRegex($"^{IdPrefix}[0-9a-f]{{32}}\\z")]
    private static partial Regex IdForm();
}
