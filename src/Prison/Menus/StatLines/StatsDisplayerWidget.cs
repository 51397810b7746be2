using Autofac;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Wiring;
using Gatehouse.Prison.Menus.Widgets;

namespace Gatehouse.Prison.Menus.StatLines;

/// <summary>Fills the list that carries it with lines.</summary>
public sealed class StatsDisplayerWidget : Component
{
    /// <summary>The first line, from which all others are copied.</summary>
    [Field]
    private readonly StatDisplayer _template = null!;

    [Inject]
    private readonly ILifetimeScope _container = null!;

    private Rows<StatDisplayer> Rows => field ??= new(_template, _container);

    /// <summary>Shows these lines and no others.</summary>
    public void Setup(IReadOnlyList<StatLine> lines) => Rows.Show(lines, static (row, line) => row.Show(line));
}
