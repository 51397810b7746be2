/*
 * Compares two values or tests a flag, answers the caller with the result, and sends an error
 * event when that result is the one that the mode calls a failure. The equality overloads only
 * choose the comparison and go on through Check or CheckNot, which word the expected value; IsTrue
 * and IsFalse word it themselves. All end in Report, where mode and settings decide about the
 * event, never about the answer.
 */
namespace Gatehouse.Framework.Monetisation.Analytics;

/// <inheritdoc cref="IAssertionSystem"/>
public sealed class AssertionSystem(AssertionSystemSettings settings, IAnalyticsProvider analyticsProvider) : IAssertionSystem
{
    internal const string FailedAssertion = "Failed Assertion";

    /// <summary>
    /// Compares references, so two separate objects with equal contents count as different, and two
    /// nulls as equal.
    /// </summary>
    public bool IsEqual(object? expected, object? received, string errorMessage, EErrorMode errorMode) =>
        Check(ReferenceEquals(expected, received), errorMode, errorMessage, expected, received);

    public bool IsEqual(int expected, int received, string errorMessage, EErrorMode errorMode) =>
        Check(expected == received, errorMode, errorMessage, expected, received);

    public bool IsEqual(float expected, float received, string errorMessage, EErrorMode errorMode) =>
        Check(AreClose(expected, received), errorMode, errorMessage, expected, received);

    public bool IsEqual(string? expected, string? received, string errorMessage, EErrorMode errorMode) =>
        Check(expected == received, errorMode, errorMessage, expected, received);

    public bool IsNotEqual(object? expected, object? received, string errorMessage, EErrorMode errorMode) =>
        CheckNot(ReferenceEquals(expected, received), errorMode, errorMessage, expected, received);

    public bool IsNotEqual(int expected, int received, string errorMessage, EErrorMode errorMode) =>
        CheckNot(expected == received, errorMode, errorMessage, expected, received);

    public bool IsNotEqual(float expected, float received, string errorMessage, EErrorMode errorMode) =>
        CheckNot(AreClose(expected, received), errorMode, errorMessage, expected, received);

    public bool IsNotEqual(string? expected, string? received, string errorMessage, EErrorMode errorMode) =>
        CheckNot(expected == received, errorMode, errorMessage, expected, received);

    public bool IsTrue(bool received, string errorMessage, EErrorMode errorMode)
    {
        Report(received, errorMode, errorMessage, errorMode == EErrorMode.OnFalse ? "true" : "false", received);
        return received;
    }

    public bool IsFalse(bool received, string errorMessage, EErrorMode errorMode)
    {
        Report(!received, errorMode, errorMessage, errorMode == EErrorMode.OnFalse ? "false" : "true", received);
        return !received;
    }

    /// <summary>
    /// The tolerance grows with the larger value: for 1000 and 1000.0005 it is about 0.001, so they
    /// are close, while 1 and 1.00001 are not. The tiny floor lets 0 equal 0, because the
    /// comparison is strict.
    /// </summary>
    private static bool AreClose(float a, float b) =>
        MathF.Abs(a - b) < MathF.Max(1e-6f * MathF.Max(MathF.Abs(a), MathF.Abs(b)), 8 * float.Epsilon);

    private bool Check<T>(bool areEqual, EErrorMode mode, string message, T expected, T received)
    {
        Report(areEqual, mode, message, (mode == EErrorMode.OnFalse ? "" : "Not ") + TextOf(expected), received);
        return areEqual;
    }

    private bool CheckNot<T>(bool areEqual, EErrorMode mode, string message, T expected, T received)
    {
        // Mirrors Check: 3 against 3 under OnFalse answers false and reports "Expected: Not 3
        // Received: 3".
        Report(!areEqual, mode, message, (mode == EErrorMode.OnFalse ? "Not " : "") + TextOf(expected), received);
        return !areEqual;
    }

    private void Report<T>(bool check, EErrorMode mode, string message, string expected, T received)
    {
        // Holds when a passed check meets OnTrue or a failed one meets OnFalse. The stack trace is
        // taken only inside, so a check that reports nothing does not pay for it.
        if (check == (mode == EErrorMode.OnTrue) && settings.SendAnalyticOnError)
        {
            analyticsProvider.SendEvent(new ErrorEvent(
                "ASSERTION_FAILED",
                ErrorEvent.ESeverity.Debug,
                $"{message}\nExpected: {expected} Received: {TextOf(received)}\nStack: {Environment.StackTrace}"));
        }
    }

    private static string TextOf<T>(T value) => value?.ToString() ?? "null";
}
