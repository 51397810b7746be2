/*
 * Writes events to the analytics file in the form the primary service takes, with names made of
 * parts joined by colons. SendEvent picks the form by type; the helpers below build the names,
 * strip resource names down to letters and shorten messages. Events without a case, such as logins
 * and levels, leave no line.
 */
namespace Gatehouse.Framework.Analytics.Services;

public sealed record PrimaryAnalyticsSettings
{
    /// <summary>
    /// Goes through OnlyLetters at initialization, as the currency of each resource event does, so
    /// that the names declared and the names reported agree.
    /// </summary>
    public string[] ResourceCurrencies { get; init; } = [];
}

/// <summary>The service for whoever designs and mends the game. It alone hears of errors and videos.</summary>
public sealed class PrimaryAnalyticsProvider(AnalyticsFile services, PrimaryAnalyticsSettings settings)
{
    private const string Service = "primary";
    private const int LongestMessage = 8192;

    public void Initialize() =>
        services.Write(Service, "initialize", new { resourceCurrencies = Array.ConvertAll(settings.ResourceCurrencies, OnlyLetters) });

    public void SendEvent(IEvent analyticsEvent)
    {
        switch (analyticsEvent)
        {
            // Must stand before the plain design case, which would match these events too and lose
            // the value. Only null counts as no value; a value of 0 is written.
            case DesignEvent { Value: { } value } design:
                services.Write(Service, "design", new { name = NameOf(design), value });
                break;
            case DesignEvent design:
                services.Write(Service, "design", new { name = NameOf(design) });
                break;
            case VideoAdEvent video:
                services.Write(Service, "design", new { name = NameOf(video) });
                break;
            // The price becomes a decimal before it is multiplied, which rounds off the float's
            // error: 4.99 gives 499 cents, where plain binary arithmetic would give 498.99998 and
            // be floored to 498. An item id such as "Gems & Gold" becomes "GemsAndGold".
            case BusinessEvent sold:
                services.Write(Service, "business", new
                {
                    currency = sold.Currency,
                    cents = (int)Math.Floor((decimal)sold.Price * 100),
                    itemType = sold.ItemType,
                    itemId = sold.ItemId.Replace(" ", "").Replace("&", "And"),
                    screen = sold.Screen,
                });
                break;
            case ResourceEvent change:
                services.Write(Service, change.OperationType == ResourceEvent.EType.Addition ? "source" : "sink", new
                {
                    currency = OnlyLetters(change.ResourceType),
                    amount = change.ResourceAmount,
                    itemType = change.ItemType,
                    itemId = change.ItemId,
                });
                break;
            case ErrorEvent error:
                services.Write(Service, "error", new { severity = $"{error.Severity}", message = Shorten(error.Message) });
                break;
        }
    }

    /// <summary>
    /// Categories come first and the name last: "Social", "Game Services" and "Authentication" with
    /// the name "Success" give "Social:Game Services:Authentication:Success". Without categories
    /// the name stands alone.
    /// </summary>
    private static string NameOf(DesignEvent design) => string.Join(':', [.. design.Categories ?? [], design.Name]);

    /// <summary>
    /// A null zone or provider leaves its place empty, so a video seen in zone "shop" without a
    /// provider gives "Saw::shop:VIDEO". Actions that concern no single showing become, for
    /// example, "NoVideos:Statistics:VIDEO".
    /// </summary>
    private static string NameOf(VideoAdEvent video) => video.Action switch
    {
        VideoAdEvent.VideoAdEventAction.Saw => $"{video.Action}:{video.AdProvider}:{video.Zone}:{video.Name}",
        VideoAdEvent.VideoAdEventAction.Printed or VideoAdEvent.VideoAdEventAction.Cancelled => $"{video.Action}:{video.Zone}:{video.Name}",
        _ => $"{video.Action}:Statistics:{video.Name}",
    };

    private static string Shorten(string message) => message.Length > LongestMessage ? message[..(LongestMessage - 1)] : message;

    private static string OnlyLetters(string name) => string.Concat(name.Where(char.IsAsciiLetter));
}
