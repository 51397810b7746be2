namespace Gatehouse.Framework.Presentation.Notifications;

/// <summary>Something that the player is to be reminded of, in the time of this device. At night he is left in peace.</summary>
public sealed class PendingNotification(string title, string subTitle, string tickerText, string trackingType, DateTime date)
{
    private const int Morning = 8;
    private const int LateHour = 23;
    private const int HoursInDay = 24;

    public string Title => title;

    public string SubTitle => subTitle;

    public string TickerText => tickerText;

    public string TrackingType => trackingType;

    public DateTime Date { get; } = date.Hour switch
    {
        < Morning => date.AddHours(Morning - date.Hour),
        LateHour => date.AddHours(HoursInDay - LateHour + Morning),
        _ => date,
    };
}
