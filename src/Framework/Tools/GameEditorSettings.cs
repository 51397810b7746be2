namespace Gatehouse.Framework.Tools;

/// <summary>The measures of the debug overlay for each sort of screen.</summary>
public sealed class GameEditorSettings
{
    private PlatformGameEditorSettings? _current;

    public PlatformGameEditorSettings DesktopUI { get; init; } = new();

    public PlatformGameEditorSettings MobileUI { get; init; } = new();

    /// <summary>Those in force: the ones for phones, unless somebody chooses.</summary>
    public PlatformGameEditorSettings CurrentPlatformSettings => _current ?? MobileUI;

    public void EnableDesktopUI() => _current = DesktopUI;

    public void EnableMobileUI() => _current = MobileUI;
}

/// <summary>Lengths are pixels.</summary>
public sealed record PlatformGameEditorSettings
{
    public int MenuBarHeight { get; init; } = 40;

    /// <summary>The gap between the edges of the screen, the bar and the panel.</summary>
    public int MenuBarPadding { get; init; } = 5;

    public int MenuBarButtonWidth { get; init; } = 100;

    public int MenuWidth { get; init; } = 250;

    public int FontSize { get; init; } = 15;

    /// <summary>Half the side of a box to tick.</summary>
    public int ToggleSize { get; init; } = 10;

    public int MenuY => MenuBarHeight + MenuBarPadding;

    public int MenuHeight(int screenHeight) => screenHeight - MenuBarHeight - (2 * MenuBarPadding);
}
