/*
 * Sends events through an AnalyticsController with its three providers and reads back what they
 * wrote to analytics.jsonl. Send builds everything anew for each event and closes the file again
 * at its end. Read then turns each line into "service call name=value", joined by " | ", which is
 * the form of the expected texts. An empty text means that nobody heard of the event.
 */
using Gatehouse.Engine;
using Gatehouse.Engine.Files;
using Gatehouse.Framework.Analytics;
using Gatehouse.Framework.Analytics.Services;
using Gatehouse.Framework.Data.Buildings;
using Gatehouse.Framework.Data.Json;
using Gatehouse.Framework.Data.Models;
using Newtonsoft.Json.Linq;
using Xunit;
using static Gatehouse.Framework.Analytics.VideoAdEvent.VideoAdEventAction;

namespace Gatehouse.Framework.Tests.Analytics;

/// <summary>Who hears of what.</summary>
public sealed class AnalyticsTests : IDisposable
{
    private readonly PlayerFolder _folder = PlayerFolder.Passing();

    /// <summary>
    /// The rows show what each service makes of the same event. The primary one gets 4.99 as 499
    /// cents and "Pack &amp; Go 2" as PackAndGo2, while the others keep both as they are. Neither
    /// the receipt nor the last name of a purchase may turn up. Spending gems_2 reaches all three
    /// services, but gaining it only the primary one. A message of 8193 characters is cut to 8191.
    /// </summary>
    public static TheoryData<IEvent, string> Events => new()
    {
        { new DesignEvent("X", Categories: ["Sales", "Assigned"]), "primary design name=Sales:Assigned:X" },
        { new DesignEvent("X", Value: 0), "primary design name=X value=0" },
        { new VideoAdEvent(Saw, "MENU", "Network"), "primary design name=Saw:Network:MENU:VIDEO" },
        { new VideoAdEvent(Cancelled, "MENU"), "primary design name=Cancelled:MENU:VIDEO" },
        { new VideoAdEvent(Available), "primary design name=Available:Statistics:VIDEO" },
        {
            new BusinessEvent("gems", "Pack & Go 2", 4.99f, "$4.99", "USD", "SHOP", "secret receipt", "secret name"),
            "primary business currency=USD cents=499 itemType=gems itemId=PackAndGo2 screen=SHOP"
            + " | social purchase value=4.99 currency=USD items=1 contentType=gems contentId=Pack & Go 2"
            + " | attribution purchase contentType=gems contentId=Pack & Go 2 currency=USD quantity=1 revenue=4.99"
        },
        {
            new ResourceEvent(ResourceEvent.EType.Substraction, "zone", "cell", 5, "gems_2"),
            "primary sink currency=gems amount=5 itemType=zone itemId=cell"
            + " | social spentCredits value=5 contentType=zone contentId=cell | attribution spentCredits price=5 contentType=zone contentId=cell"
        },
        { new ResourceEvent(ResourceEvent.EType.Addition, "zone", "cell", 5, "gems_2"), "primary source currency=gems amount=5 itemType=zone itemId=cell" },
        { new ResourceEvent(ResourceEvent.EType.Addition, "offer", "pack", 0, ""), "primary source currency= amount=0 itemType=offer itemId=pack" },
        { new ErrorEvent("X", ErrorEvent.ESeverity.Info, new string('x', 8193)), "primary error severity=Info message=" + new string('x', 8191) },
        { new LoginEvent(), "attribution login" },
        { new MilestoneEvent("VIDEO", [], 50), "" },
    };

    public void Dispose() => _folder.Dispose();

    [Theory]
    [MemberData(nameof(Events), DisableDiscoveryEnumeration = true)]
    public void Every_service_hears_what_concerns_it_and_none_a_secret(IEvent analyticsEvent, string heard)
    {
        Send(analyticsEvent, new AnalyticsSettings { AnalyticsInDevelopmentEnabled = true });
        Assert.Equal(heard, Read());
    }

    [Fact]
    public void Settings_switch_it_off()
    {
        // Two separate switches are tried: first a debug build without leave to send in
        // development, then a release build whose file is off.
        Send(new LoginEvent(), new AnalyticsSettings { IsDebugBuild = true });
        Send(new LoginEvent(), new AnalyticsSettings { IsDebugBuild = false }, isFileOn: false);
        Assert.Equal("", Read());
    }

    [Fact]
    public void No_argument_takes_the_place_of_the_time()
    {
        using var services = new AnalyticsFile(_folder, new Clock(), new AnalyticsFileSettings());
        // The caller's "time" has to be dropped. If it came through, it would change the start of
        // the line or show up in what Read returns. The file is read while the service still has
        // it open, so the line must be written and readable by then.
        services.Write("attribution", "session", new Dictionary<string, string> { ["time"] = "0", ["gems"] = "5" });
        Assert.StartsWith("""{"time":"2026-01-01T""", File.ReadAllText(Path.Combine(_folder.Root, "analytics.jsonl")), StringComparison.Ordinal);
        Assert.Equal("attribution session gems=5", Read());
    }

    private void Send(IEvent analyticsEvent, AnalyticsSettings settings, bool isFileOn = true)
    {
        using var preferences = new Preferences(_folder, new ApplicationLife());
        using var services = new AnalyticsFile(_folder, new Clock(), new AnalyticsFileSettings { IsOn = isFileOn });
        var gameData = new GameStaticModel(new JsonSystem(), preferences);
        // Marked as premium, so that spending it counts as spent credits for the social and
        // attribution services.
        gameData.Resources["gems_2"] = new ResourceStaticModel { Premium = true };
        // Assert.Fail is called whenever the game data raises RecordMissed during sending, which
        // also covers the row whose currency is empty.
        gameData.RecordMissed += static message => Assert.Fail(message);
        new AnalyticsController(
            new PrimaryAnalyticsProvider(services, new PrimaryAnalyticsSettings()),
            new SocialAnalyticsProvider(services, gameData),
            new AttributionAnalyticsProvider(services, settings, gameData),
            settings).SendEvent(analyticsEvent);
    }

    /// <summary>What the player can read, without the times.</summary>
    private string Read()
    {
        var file = Path.Combine(_folder.Root, "analytics.jsonl");
        // No file and an empty file both give "", so a test cannot tell them apart.
        return !File.Exists(file) ? "" : string.Join(" | ", File.ReadLines(file).Select(line =>
        {
            var call = JObject.Parse(line);
            // The first three properties are time, service and call. Skipping them by position
            // relies on the file writing them first.
            return string.Join(' ', [call["service"], call["call"], .. call.Properties().Skip(3).Select(argument => $"{argument.Name}={argument.Value}")]);
        }));
    }
}
