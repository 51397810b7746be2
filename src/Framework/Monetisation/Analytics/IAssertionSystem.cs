namespace Gatehouse.Framework.Monetisation.Analytics;

/// <summary>When an assertion counts as failed.</summary>
public enum EErrorMode
{
    OnTrue,
    OnFalse,
}

/// <summary>Checks that report a failure to the developers and let the game go on. Each answers what it found, whatever the mode.</summary>
public interface IAssertionSystem
{
    /// <summary>Whether both are the same object.</summary>
    bool IsEqual(object? expected, object? received, string errorMessage = AssertionSystem.FailedAssertion, EErrorMode errorMode = EErrorMode.OnFalse);

    bool IsEqual(int expected, int received, string errorMessage = AssertionSystem.FailedAssertion, EErrorMode errorMode = EErrorMode.OnFalse);

    /// <summary>Whether both are about the same.</summary>
    bool IsEqual(float expected, float received, string errorMessage = AssertionSystem.FailedAssertion, EErrorMode errorMode = EErrorMode.OnFalse);

    bool IsEqual(string? expected, string? received, string errorMessage = AssertionSystem.FailedAssertion, EErrorMode errorMode = EErrorMode.OnFalse);

    bool IsNotEqual(object? expected, object? received, string errorMessage = AssertionSystem.FailedAssertion, EErrorMode errorMode = EErrorMode.OnFalse);

    bool IsNotEqual(int expected, int received, string errorMessage = AssertionSystem.FailedAssertion, EErrorMode errorMode = EErrorMode.OnFalse);

    bool IsNotEqual(float expected, float received, string errorMessage = AssertionSystem.FailedAssertion, EErrorMode errorMode = EErrorMode.OnFalse);

    bool IsNotEqual(string? expected, string? received, string errorMessage = AssertionSystem.FailedAssertion, EErrorMode errorMode = EErrorMode.OnFalse);

    bool IsTrue(bool received, string errorMessage = AssertionSystem.FailedAssertion, EErrorMode errorMode = EErrorMode.OnFalse);

    bool IsFalse(bool received, string errorMessage = AssertionSystem.FailedAssertion, EErrorMode errorMode = EErrorMode.OnFalse);
}
