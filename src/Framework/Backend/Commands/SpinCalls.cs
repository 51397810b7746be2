/*
 * Launches a spin, then announces its prizes on the message bus and lets the base class finish.
 */
using Gatehouse.Engine.Wiring;
using Gatehouse.Framework.Backend.Client;
using Gatehouse.Framework.Data.Models;
using Newtonsoft.Json;

namespace Gatehouse.Framework.Backend.Commands;

public sealed class CallSpinLaunch() : CallOnPlayerData("/Spin/Launch")
{
    [Inject, JsonProperty]
    public GameStaticModel GameData { get; private set; } = null!;

    [JsonProperty]
    public List<GachaPrizesModel> Prizes { get; private set; } = [];

    public string Spin { set => AddParameter("spin", value); }

    protected override void OnTerminatedOk()
    {
        // Listeners get a copy of the list, and get it before the base method runs.
        MessageBus.Notify(new EventGachaCallSuccessful([.. Prizes]));
        base.OnTerminatedOk();
    }
}
