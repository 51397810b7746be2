/*
 * Launches a spin on the server. The caller names the spin through Spin before sending; after a
 * reply that is ok, OnTerminatedOk tells the message bus which prizes it brought.
 */
using Gatehouse.Engine.Wiring;
using Gatehouse.Framework.Backend.Client;
using Gatehouse.Framework.Data.Models;
using Gatehouse.Framework.Data.Prizes;
using Gatehouse.Framework.Foundation.Messages;
using Newtonsoft.Json;

namespace Gatehouse.Framework.Metagame.Prizes;

public sealed class CallSpinLaunch() : CallOnPlayerData("/Spin/Launch")
{
    [Inject]
    private readonly MessageBusController _messageBus = null!;

    [Inject, JsonProperty]
    public GameStaticModel GameData { get; private set; } = null!;

    [JsonProperty]
    public List<GachaPrizesModel> Prizes { get; private set; } = [];

    public string Spin { set => AddParameter("spin", value); }

    protected internal override Task OnTerminatedOk()
    {
        // The message gets its own copy of the list.
        _messageBus.Notify(new EventGachaCallSuccessful([.. Prizes]));
        return Task.CompletedTask;
    }
}
