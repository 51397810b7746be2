/*
 * Switches its own scene object on and off around a title and a StatsDisplayerWidget; Show can be
 * called again while the bar is visible, and then replaces title and lines.
 */
using Gatehouse.Engine.Interface;
using Gatehouse.Engine.Scenes;

namespace Gatehouse.Prison.Menus.StatLines;

/// <summary>A bar with a title and a few lines behind it.</summary>
public sealed class StatsDisplayerBarWidget : Component
{
    [Field]
    private readonly Label _label = null!;

    [Field]
    private readonly StatsDisplayerWidget _statsDisplayerWidget = null!;

    public void Show(string title, IReadOnlyList<StatLine> lines)
    {
        Object.Active = true;
        _label.Text = title;
        _statsDisplayerWidget.Setup(lines);
    }

    public void Hide() => Object.Active = false;
}
