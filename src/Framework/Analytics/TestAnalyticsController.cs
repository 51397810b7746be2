/*
 * Sends one fixed sample of four kinds of event through the injected provider, which is
 * initialized when the component starts. What gets written depends on each provider's cases and on
 * the analytics setting.
 */
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Wiring;

namespace Gatehouse.Framework.Analytics;

/// <summary>Sends sample records, so that one sees what each service makes of them.</summary>
public sealed class TestAnalyticsController : Component
{
    [Inject]
    private readonly IAnalyticsProvider _analytics = null!;

    public void SendErrorEvent() => _analytics.SendEvent(new ErrorEvent("INF_EVENT", ErrorEvent.ESeverity.Info, "This is an error example"));

    /// <summary>
    /// The social and attribution services write this only if the game data marks "gold" as
    /// premium; the primary service writes it as a sink either way.
    /// </summary>
    public void SendResourceEvent() =>
        _analytics.SendEvent(new ResourceEvent(ResourceEvent.EType.Substraction, "Weapons", "Sword of Fire", 100, "gold"));

    public void SendBusinessEvent() =>
        _analytics.SendEvent(new BusinessEvent("GEMS", "GEMS_PACK_100", 100, "100", "gems", "RECEPIT_WHATEVER", Receipt: null, Signature: null));

    /// <summary>
    /// The primary service names this "CATEGORY_A:CATEGORY_B:DESIGN" with the value 10 and leaves
    /// out the parameters.
    /// </summary>
    public void SendDesignEvent() => _analytics.SendEvent(new DesignEvent(
        "DESIGN", new Dictionary<string, string> { ["CATEGORY_A"] = "1", ["CATEGORY_B"] = "2" }, ["CATEGORY_A", "CATEGORY_B"], 10));

    protected override void OnStart() => _analytics.Initialize();
}
