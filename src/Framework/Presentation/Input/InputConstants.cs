namespace Gatehouse.Framework.Presentation.Input;

/// <summary>Values of <see cref="FilteredInputModule.ClickableObject"/> with a meaning of their own.</summary>
public static class InputConstants
{
    public const string? NoFilter = null;

    /// <summary>No object bears this name, so nothing can be pressed.</summary>
    public const string LockAllFilter = "NO_SUCH_ELEMENT";

    /// <summary>The back key works while this button may be pressed.</summary>
    public const string BackButtonName = "BackButton";
}
