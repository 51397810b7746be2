/*
 * Starts, finishes and buys the opening of chests. Find looks up the chest among the free and the
 * owned ones and asks the chest rules whether the action is allowed. Start then only sets the
 * times, while Open charges for haste, takes the chest away, and has PrizeService draw and grant
 * the contents. The account is kept last, so a refusal on the way costs the player nothing.
 */
using Gatehouse.Engine;
using Gatehouse.Framework.Data.Prizes;
using Gatehouse.Framework.Foundation;
using Gatehouse.Framework.Foundation.Formatting;
using Gatehouse.Framework.LocalServer.Commands;
using Gatehouse.Framework.Metagame.Buildings.Rules;
using Gatehouse.Framework.Metagame.Prizes;
using Newtonsoft.Json.Linq;

namespace Gatehouse.Framework.LocalServer.Metagame;

/// <summary>Opens the player's chests by the same rules as the game, and draws what is in them. A free one is followed by the next.</summary>
internal sealed class ChestCommands(ServerRecords records, GameDataFile gameData, PrizeService prizes, RandomIdGenerator ids, IClock clock) : ICommandFamily
{
    private const string Free = "freeChests";
    private const string Owned = "playerChests";

    /// <summary>
    /// Read at the first chest command and then held for as long as this object lives.
    /// </summary>
    private readonly Lazy<Dictionary<string, ChestStaticModel>> _templates = new(() => gameData.Read<ChestStaticModel>("chests"));

    public IEnumerable<(string Path, Func<ServerRequest, JObject> Answer)> Commands =>
    [
        ("ChestsService/StartOpen", Start),
        ("ChestsService/OpenInstantly", request => Open(request, ChestAction.OpenInstantly)),
        ("ChestsService/FinishOpen", request => Open(request, ChestAction.FinishOpen)),
        ("ChestsService/FinishOpenInstantly", request => Open(request, ChestAction.FinishOpenInstantly)),
        ("FreeChestsService/FinishOpen", request => Open(request, ChestAction.FinishOpen)),
    ];

    /// <summary>
    /// A chest with a TimeToOpen of 3600 that is started at 12:00 is due at 13:00.
    /// </summary>
    private JObject Start(ServerRequest request)
    {
        var (account, kind, chests, chest, now) = Find(request, ChestAction.StartOpen);
        (chest.Data.IsOpening, chest.Data.StartOpenTime, chest.Data.FinishOpenTime) = (true, now, now.AddSeconds(chest.Template.TimeToOpen));
        account = account.With(kind, chests);
        records.Keep(account);
        return ServerReply.Whole(account, kind);
    }

    private JObject Open(ServerRequest request, ChestAction action)
    {
        var (account, kind, chests, chest, now) = Find(request, action);
        // Only the instant actions cost anything; FinishOpen is free.
        if (action is ChestAction.OpenInstantly or ChestAction.FinishOpenInstantly)
        {
            account = account.Pay(gameData.Prices.GetPremiumId(), PriceOf(chest, now), ErrorCodes.ChestsNotEnoughResources);
        }

        chests.Remove(chest.Data.Id);
        // The next free chest has the same template and a new id, and both its times are set to
        // now.
        if (kind == Free)
        {
            var next = new ChestDynamicModel { Id = ids.GenerateNewId(), TemplateId = chest.Template.Id, StartOpenTime = now, FinishOpenTime = now };
            chests.Add(next.Id, next);
        }

        var drawn = prizes.Draw(chest.Template.Gacha);
        // The prizes go into an account that has already lost the chest and paid. When there is no
        // room for them Grant throws, Keep is not reached, and the player still has both chest and
        // money.
        account = prizes.Grant(account.With(kind, chests), drawn);
        records.Keep(account);
        return PrizeService.Answer(account, drawn, kind);
    }

    private (Account Account, string Kind, Dictionary<string, ChestDynamicModel> Chests, ChestModel Chest, DateTime Now) Find(ServerRequest request, ChestAction action)
    {
        var (account, id, now) = (request.Account, request.Text("id"), request.Time("time", clock, ErrorCodes.ChestsInvalidTime).ToDateTime());
        // Free chests are searched first. A chest whose template is unknown is passed over like
        // one that is not there, and ends in the refusal below.
        foreach (var kind in (string[])[Free, Owned])
        {
            var chests = account.Read<ChestDynamicModel>(kind);
            if (chests.TryGetValue(id, out var data) && _templates.Value.TryGetValue(data.TemplateId, out var template))
            {
                var chest = new ChestModel(data, template);
                // The check is told that the player can pay; whether he can is found out by Pay in
                // Open.
                var code = chest.Check(action, now, canPay: true);
                return code == ErrorCodes.ChestsNone ? (account, kind, chests, chest, now) : throw new RefusalException(code);
            }
        }

        throw new RefusalException(ErrorCodes.ChestsInvalidInstanceId);
    }

    /// <summary>
    /// Part seconds are not charged: 90.9 seconds left are converted as 90.
    /// </summary>
    private int PriceOf(ChestModel chest, DateTime now) =>
        gameData.Prices.CalculateConversionToPremium(ResourcesWarehouse.TimeId, (int)Math.Floor(chest.GetOpenTimeLeft(now).TotalSeconds));
}
