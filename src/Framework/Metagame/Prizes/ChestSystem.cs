using Gatehouse.Framework.Backend.Client;
using Gatehouse.Framework.Data.Models;
using Gatehouse.Framework.Data.Prizes;
using Gatehouse.Framework.Foundation;
using Gatehouse.Framework.Metagame.Buildings;
using Gatehouse.Framework.Metagame.Buildings.Rules;

namespace Gatehouse.Framework.Metagame.Prizes;

/// <summary>
/// The player's chests. Each takes its time to open, or a price. The game server draws what is in it, so nothing changes here
/// before it has answered.
/// </summary>
public sealed class ChestSystem(
    GameStaticModel gameData,
    GameDynamicModel player,
    UserController user,
    BuildingSystem buildings,
    ServerTimeController serverTime,
    WebCallJsonEngine server)
{
    /// <summary>The free ones first.</summary>
    public IEnumerable<ChestModel> Chests => player.FreeChests.Values.Concat(player.PlayerChests.Values).Select(Describe).OfType<ChestModel>();

    /// <summary>A free chest comes before another of the same id.</summary>
    public ChestModel? GetChest(string id) => Chests.FirstOrDefault(chest => chest.Data.Id == id);

    /// <returns><see cref="ErrorCodes.None"/>, or why not.</returns>
    public async Task<int> StartOpen(string id)
    {
        var code = Check(id, ChestAction.StartOpen);
        return code != ErrorCodes.ChestsNone ? code : (await Send(new CallStartOpen(), id)).IsOk ? ErrorCodes.None : ErrorCodes.ResultCallError;
    }

    /// <summary>Opens one that was not started.</summary>
    public Task<PrizeAnswer> OpenInstantly(string id) => Open(id, ChestAction.OpenInstantly, new CallOpenInstantly());

    /// <summary>Opens one whose time is over.</summary>
    public Task<PrizeAnswer> FinishOpen(string id) =>
        Open(id, ChestAction.FinishOpen, player.FreeChests.ContainsKey(id) ? new CallFinishOpenFree() : new CallFinishOpen());

    /// <summary>Opens one whose time still runs.</summary>
    public Task<PrizeAnswer> FinishOpenInstantly(string id) => Open(id, ChestAction.FinishOpenInstantly, new CallFinishOpenInstantly());

    /// <inheritdoc cref="ChestModel.GetOpenTimeLeft"/>
    public TimeSpan GetOpenTimeLeft(ChestModel chest) => chest.GetOpenTimeLeft(serverTime.GetServerTime());

    /// <summary>What it costs not to wait for a chest, in the premium resource.</summary>
    public int GetOpenInstantlyPriceQuantity(ChestModel chest) =>
        buildings.GetPremiumForResource(ResourcesWarehouse.TimeId, (int)Math.Floor(GetOpenTimeLeft(chest).TotalSeconds));

    /// <returns>None for a chest of a kind that this version does not know.</returns>
    private ChestModel? Describe(ChestDynamicModel data) =>
        gameData.Chests.TryGetValue(data.TemplateId, out var template) ? new ChestModel(data, template) : null;

    private int Check(string id, ChestAction action)
    {
        if (GetChest(id) is not { } chest)
        {
            return ErrorCodes.ChestsInvalidInstanceId;
        }

        var price = GetOpenInstantlyPriceQuantity(chest);
        return chest.Check(action, serverTime.GetServerTime(), price >= 0 && user.GetResourceAmount(gameData.GetPremiumResourceId() ?? "") >= price);
    }

    private async Task<PrizeAnswer> Open(string id, ChestAction action, CallOpenChest call)
    {
        var code = Check(id, action);
        if (code != ErrorCodes.ChestsNone)
        {
            return PrizeAnswer.Refuse(code);
        }

        var chests = player.FreeChests.ContainsKey(id) ? player.FreeChests : player.PlayerChests;
        if ((await Send(call, id)).IsOk)
        {
            // Answers never remove.
            chests.Remove(id);
        }

        return PrizeAnswer.Of(call, call.Prizes);
    }

    private Task<T> Send<T>(T call, string id)
        where T : CallChestsBase
    {
        (call.Id, call.Time) = (id, serverTime.GetServerTimestamp());
        return server.Send(call, server);
    }
}
