using Gatehouse.Framework.Backend.Client;
using Gatehouse.Framework.Foundation;

namespace Gatehouse.Examples.Town.Services;

/// <summary>
/// A service on the page of services: what the player has of it, and a button for each thing that can be tried. A class
/// that derives from it is on the page by itself. What it needs comes through its constructor.
/// </summary>
public abstract class ServiceRow
{
    public abstract string Title { get; }

    /// <summary>The name of a picture.</summary>
    public abstract string Icon { get; }

    /// <summary>What helps a new player stands first, at 0; what only developers need stands last, at 2.</summary>
    public virtual int Order => 1;

    /// <summary>How things stand now. It is asked for in every frame in which the page is seen.</summary>
    public virtual string State => "";

    public abstract IReadOnlyList<ServiceButton> Buttons { get; }

    /// <summary>What the player reads about a result code.</summary>
    /// <param name="code">One of <see cref="ErrorCodes"/>.</param>
    /// <param name="success">The code by which this service says that all is well.</param>
    /// <param name="reason">Why it was refused, where the code alone wouldn't tell the player.</param>
    public static string Outcome(int code, int success, string reason = "") =>
        code == success ? "Done" : Refusal(code, ErrorCodesInverse.GetStringFromCode(code, ""), reason);

    /// <summary>What the player reads about the server's answer.</summary>
    protected static string Outcome(CallBase call, string reason = "") =>
        Outcome(call.IsOk ? ErrorCodes.None : call.ErrorCode, ErrorCodes.None, reason);

    /// <summary>The reason is for the player, the code behind it for developers.</summary>
    protected static string Refusal(int code, string name, string reason) =>
        reason.Length == 0 ? $"ERROR: {code} {name}" : $"{reason} (error {code} {name})";
}

/// <summary>Something to try.</summary>
/// <param name="Caption">What the button says.</param>
/// <param name="Press">Does it, and tells what came of it.</param>
public sealed record ServiceButton(string Caption, Func<Task<string>> Press)
{
    public ServiceButton(string caption, Func<string> press)
        : this(caption, () => Task.FromResult(press()))
    {
    }
}
