/*
 * Lists the kinds of staff that FindKindsWithWork returns, a row for each. Refresh asks for them
 * anew, so StatsMenu can call it on a change of profits while the list is open.
 */
using Autofac;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Wiring;
using Gatehouse.Prison.Menus.Widgets;
using Gatehouse.Prison.People.Workers;

namespace Gatehouse.Prison.Menus.Stats;

/// <summary>The staff, as far as it has a room to work in.</summary>
public sealed class StatsEmployeesContent : SubMenuContent
{
    [Field]
    private readonly EmployeesStatInfoWidget _employeesPrefab = null!;

    [Inject]
    private readonly WorkersSystem _workers = null!;

    [Inject]
    private readonly ILifetimeScope _container = null!;

    /// <summary>
    /// Made at first use, since a field initializer can't read the two fields it needs.
    /// </summary>
    private Rows<EmployeesStatInfoWidget> Rows => field ??= new(_employeesPrefab, _container);

    public override void Refresh() => Rows.Show(_workers.FindKindsWithWork(), static (row, kind) => row.SetData(kind));
}
