/*
 * Carries a fault's severity and message to the primary service, which writes both.
 */
namespace Gatehouse.Framework.Analytics;

public sealed record ErrorEvent(string Name, ErrorEvent.ESeverity Severity, string Message) : IEvent
{
    public enum ESeverity
    {
        Info,
        Warning,
        Error,
        Critical,
        Debug,
    }
}
