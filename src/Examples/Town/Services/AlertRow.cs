/*
 * Opens a native alert for a lost connection or for leaving, waits for the player's choice and
 * turns the returned bool into the text that the row shows: true means trying again or leaving.
 */
using Gatehouse.Framework.Startup.Screens;

namespace Gatehouse.Examples.Town.Services;

/// <summary>Shows the two alerts that any game needs one day.</summary>
public sealed class AlertRow(NativeAlert alert) : ServiceRow
{
    public override string Title => "Alerts";

    public override string Icon => "icon_alert";

    public override int Order => 2;

    public override IReadOnlyList<ServiceButton> Buttons { get; } =
    [
        new("Lose connection", async () => await alert.ShowDisconnectionAlert() ? "Trying again" : "Closed"),
        new("Leave", async () => await alert.ShowQuitAlert() ? "Leaving" : "Staying"),
    ];
}
