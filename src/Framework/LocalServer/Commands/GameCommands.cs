/*
 * Serves the small commands of the running game, where a change is made on a copy of the account
 * and the answer carries just the part concerned. Both ways to change the gem balance end in
 * SetGems, which writes an absolute number, so the caller must compute it from the same account
 * that it passes. AddToLogin puts the whole progress into a login's answer.
 */
using Gatehouse.Engine;
using Gatehouse.Framework.Foundation;
using Newtonsoft.Json.Linq;

namespace Gatehouse.Framework.LocalServer.Commands;

/// <summary>What belongs to the running game: its data, its progress, its messages.</summary>
internal sealed class GameCommands(ServerRecords records, GameDataFile gameData, Chance chance) : ICommandFamily
{
    private const string Gems = "gems";
    private const int LeastPrize = 2;
    private const int LargestPrize = 6;
    private const int PaymentsKept = 100;

    public IEnumerable<(string Path, Func<ServerRequest, JObject> Answer)> Commands =>
    [
        ("GameData/Refresh", Refresh),
        ("Progress/Set", SetProgress),
        ("User/UpdateToken", UpdateToken),
        ("User/UsePremium", UsePremium),
        ("User/DroneKill", PromiseOrPayPrize),
        ("echo", request => new JObject { ["message"] = request.Text("voice") }),
    ];

    /// <summary>
    /// The answer must already hold a "dynamicData" object; the progress is merged into it and
    /// leaves its other members in place.
    /// </summary>
    public void AddToLogin(JObject answer, Account account) => ((JObject)answer["dynamicData"]!).Merge(ServerReply.Progress(account.Progress));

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
        var (account, amount, payment) = (request.Account, request.Number("amount"), request.Text("tid"));
        // A negative amount would add gems further down, and zero would use up a payment id for
        // nothing.
        if (amount <= 0)
        {
            throw ServerRequest.Bad();
        }

        var left = account.Resources.GetValueOrDefault(Gems);
        // This comes before the balance check, so a repeated payment gets the current balance and
        // takes nothing, even when too few gems are left to pay again.
        if (account.GemsPayments.Contains(payment))
        {
            return SetGems(account, left);
        }

        left -= amount;
        if (left < 0)
        {
            throw new RefusalException(ErrorCodes.UserFillWarehouseInsufficientPremium);
        }

        // The newest 99 ids stay and this one joins them, so the list holds at most 100 and the
        // oldest drops out.
        return SetGems(account with { GemsPayments = [.. account.GemsPayments.TakeLast(PaymentsKept - 1), payment] }, left);
    }

    /// <summary>A visitor brings gems. They are the player's when he claims them, and once only.</summary>
    private JObject PromiseOrPayPrize(ServerRequest request)
    {
        var account = request.Account;
        if (!request.Has("claim") || !request.Flag("claim"))
        {
            var prize = chance.Next(LeastPrize, LargestPrize + 1);
            // A new visit replaces an unclaimed promise; the two do not add up.
            records.Keep(account with { PromisedGems = prize });
            return new JObject { ["prizeGems"] = prize };
        }

        // The gems are added and the promise cleared in one stored copy, so a second claim adds 0.
        var reply = SetGems(account with { PromisedGems = 0 }, account.Resources.GetValueOrDefault(Gems) + account.PromisedGems);
        // The local account is still the one from before the claim: with 10 gems and 4 promised,
        // the balance becomes 14 and this reports 4.
        reply["prizeGems"] = account.PromisedGems;
        return reply;
    }

    private JObject SetGems(Account account, int gems)
    {
        records.KeepNow(account with { Resources = account.Resources.SetItem(Gems, gems) });
        return new JObject { ["player"] = new JObject { ["resources"] = new JObject { [Gems] = gems } } };
    }
}
