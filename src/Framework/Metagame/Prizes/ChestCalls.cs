/*
 * Describes the chest requests that ChestSystem sends, where each sealed class only fixes the
 * service path. ChestSystem sets Id and Time just before sending, and both become parameters of
 * the call. Requests that open a chest also carry the prizes of the reply, which go out on the
 * message bus before ChestSystem removes the chest.
 */
using Gatehouse.Engine.Wiring;
using Gatehouse.Framework.Backend.Client;
using Gatehouse.Framework.Data.Models;
using Gatehouse.Framework.Data.Prizes;
using Gatehouse.Framework.Foundation.Messages;
using Newtonsoft.Json;

namespace Gatehouse.Framework.Metagame.Prizes;

public abstract class CallChestsBase(string command) : CallOnPlayerData(command)
{
    /// <summary>
    /// The attribute lets Json.NET use the property despite its private setter; by default it fills
    /// the existing object instead of replacing it.
    /// </summary>
    [Inject, JsonProperty]
    public GameStaticModel GameData { get; private set; } = null!;

    public int Time { set => AddParameter("time", $"{value}"); }

    public string Id { set => AddParameter("id", value); }
}

public sealed class CallStartOpen() : CallChestsBase("/ChestsService/StartOpen");

/// <summary>A request that opens a chest. Whoever shows prizes hears of them before the caller does.</summary>
public abstract class CallOpenChest(string command) : CallChestsBase(command)
{
    [Inject]
    private readonly MessageBusController _messageBus = null!;

    [JsonProperty]
    public List<GachaPrizesModel> Prizes { get; private set; } = [];

    protected internal override Task OnTerminatedOk()
    {
        // Listeners get a copy, so changing the call's own list later does not affect them.
        _messageBus.Notify(new EventGachaCallSuccessful([.. Prizes]));
        return Task.CompletedTask;
    }
}

public sealed class CallOpenInstantly() : CallOpenChest("/ChestsService/OpenInstantly");

public sealed class CallFinishOpen() : CallOpenChest("/ChestsService/FinishOpen");

public sealed class CallFinishOpenInstantly() : CallOpenChest("/ChestsService/FinishOpenInstantly");

public sealed class CallFinishOpenFree() : CallOpenChest("/FreeChestsService/FinishOpen");
