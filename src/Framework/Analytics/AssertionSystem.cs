namespace Gatehouse.Framework.Analytics;

public sealed record AssertionSystemSettings
{
    public bool SendAnalyticOnError { get; init; } = true;
}

/// <summary>When an assertion counts as failed.</summary>
public enum EErrorMode
{
    OnTrue,
    OnFalse,
}

/// <summary>Checks that report a failure to the developers and let the game go on. Each answers what it found, whatever the mode.</summary>
public sealed class AssertionSystem(AssertionSystemSettings settings, IAnalyticsProvider analyticsProvider)
{
    private const string FailedAssertion = "Failed Assertion";

    /// <summary>Whether both are the same: the very same object, the same value or text, about the same decimal number.</summary>
    public bool IsEqual<T>(T expected, T received, string errorMessage = FailedAssertion, EErrorMode errorMode = EErrorMode.OnFalse) =>
        Check(AreSame(expected, received), errorMode, errorMessage, (errorMode == EErrorMode.OnFalse ? "" : "Not ") + TextOf(expected), received);

    /// <summary>The opposite of <see cref="IsEqual"/>.</summary>
    public bool IsNotEqual<T>(T expected, T received, string errorMessage = FailedAssertion, EErrorMode errorMode = EErrorMode.OnFalse) =>
        Check(!AreSame(expected, received), errorMode, errorMessage, (errorMode == EErrorMode.OnFalse ? "Not " : "") + TextOf(expected), received);

    public bool IsTrue(bool received, string errorMessage = FailedAssertion, EErrorMode errorMode = EErrorMode.OnFalse) =>
        Check(received, errorMode, errorMessage, errorMode == EErrorMode.OnFalse ? "true" : "false", received);

    public bool IsFalse(bool received, string errorMessage = FailedAssertion, EErrorMode errorMode = EErrorMode.OnFalse) =>
        Check(!received, errorMode, errorMessage, errorMode == EErrorMode.OnFalse ? "false" : "true", received);

    private static bool AreSame<T>(T expected, T received) => (expected, received) switch
    {
        (float a, float b) => MathF.Abs(a - b) < MathF.Max(1e-6f * MathF.Max(MathF.Abs(a), MathF.Abs(b)), 8 * float.Epsilon),
        (string or ValueType, _) => expected.Equals(received),
        _ => ReferenceEquals(expected, received),
    };

    private static string TextOf<T>(T value) => value?.ToString() ?? "null";

    private bool Check<T>(bool check, EErrorMode mode, string message, string expected, T received)
    {
        if (check == (mode == EErrorMode.OnTrue) && settings.SendAnalyticOnError)
        {
            analyticsProvider.SendEvent(new ErrorEvent(
                "ASSERTION_FAILED",
                ErrorEvent.ESeverity.Debug,
                $"{message}\nExpected: {expected} Received: {TextOf(received)}\nStack: {Environment.StackTrace}"));
        }

        return check;
    }
}
