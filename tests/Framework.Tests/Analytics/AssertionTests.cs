/*
 * Checks that AssertionSystem returns the plain result of a comparison, while the error mode and
 * the settings only decide whether it is reported. Reports stands in for analytics and keeps the
 * messages in order.
 */
using Gatehouse.Framework.Analytics;
using Xunit;

namespace Gatehouse.Framework.Tests.Analytics;

public sealed class AssertionTests
{
    [Fact]
    public void A_failed_assertion_is_reported_and_the_answer_does_not_depend_on_the_mode()
    {
        var reports = new Reports();
        var assertions = new AssertionSystem(new AssertionSystemSettings(), reports);

        Assert.False(assertions.IsEqual(0, 17, "Call failed"));
        // With OnTrue a failed comparison is no error, so this line adds no report. The next one
        // holds and is reported, as "Not 5".
        Assert.False(assertions.IsEqual(0, 17, "Call failed", EErrorMode.OnTrue));
        Assert.True(assertions.IsEqual(5, 5, errorMode: EErrorMode.OnTrue));
        Assert.True(assertions.IsEqual(0.1f + 0.2f, 0.3f));
        Assert.False(assertions.IsNotEqual("a", "a"));
        Assert.False(assertions.IsTrue(false));
        Assert.False(assertions.IsEqual(new object(), null));
        Assert.Equal(
            [
                "Call failed|Expected: 0 Received: 17", "Failed Assertion|Expected: Not 5 Received: 5",
                "Failed Assertion|Expected: Not a Received: a", "Failed Assertion|Expected: true Received: False",
                "Failed Assertion|Expected: System.Object Received: null",
            ],
            reports.Messages);

        assertions = new AssertionSystem(new AssertionSystemSettings { SendAnalyticOnError = false }, reports);
        Assert.False(assertions.IsTrue(false));
        // The answer is still false, but with sending switched off the five earlier reports remain
        // the only ones.
        Assert.Equal(5, reports.Messages.Count);
    }

    private sealed class Reports : IAnalyticsProvider
    {
        public List<string> Messages { get; } = [];

        public bool SendEvent(IEvent analyticsEvent)
        {
            // These checks run inside SendEvent, so they hold for each report that the system
            // sends.
            var error = Assert.IsType<ErrorEvent>(analyticsEvent);
            Assert.Equal(("ASSERTION_FAILED", ErrorEvent.ESeverity.Debug), (error.Name, error.Severity));
            // Only the title and the line with the values are compared; whatever follows in the
            // message is left out.
            Messages.Add(string.Join('|', error.Message.Split('\n')[..2]));
            return true;
        }
    }
}
