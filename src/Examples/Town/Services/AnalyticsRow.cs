using Gatehouse.Framework.Analytics;

namespace Gatehouse.Examples.Town.Services;

/// <summary>Sends a sample of each kind of record. They are written down beside the player's other files.</summary>
public sealed class AnalyticsRow(TestAnalyticsController samples) : ServiceRow
{
    public override string Title => "Analytics";

    public override string Icon => "icon_stats";

    public override int Order => 2;

    public override IReadOnlyList<ServiceButton> Buttons { get; } =
    [
        Sample("Error", samples.SendErrorEvent),
        Sample("Resource", samples.SendResourceEvent),
        Sample("Purchase", samples.SendBusinessEvent),
        Sample("Design", samples.SendDesignEvent),
    ];

    private static ServiceButton Sample(string kind, Action send) => new(kind, () =>
    {
        send();
        return "Sent";
    });
}
