namespace Gatehouse.Framework.Presentation.Input;

/// <summary>Values of <see cref="FilteredInputModule.clickableObject"/> with a meaning of their own.</summary>
public static class InputConstants
{
    public const string? NO_FILTER = null;

    /// <summary>No object bears this name, so nothing can be pressed.</summary>
    public const string LOCK_ALL_FILTER = "NO_SUCH_ELEMENT";

    /// <summary>The back key works while this button may be pressed.</summary>
    public const string BACK_BUTTON_NAME = "BackButton";
}
