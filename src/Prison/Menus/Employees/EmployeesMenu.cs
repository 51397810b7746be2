/*
 * Lists one row for each kind of worker that has work, and sums the rows into a total of hired and
 * possible employees and a total salary. PreShow builds the rows and keeps them in
 * _employeeWidgets. Refresh runs on show, on regained focus and on HiredCountChanged, and only
 * updates those same rows. So the set of kinds stays as it was when the menu was shown, while the
 * numbers follow the hiring.
 */
using Autofac;
using Gatehouse.Engine.Interface;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Texts;
using Gatehouse.Engine.Wiring;
using Gatehouse.Framework.Foundation;
using Gatehouse.Framework.Foundation.Formatting;
using Gatehouse.Framework.Presentation.Menus;
using Gatehouse.Prison.Menus.Widgets;
using Gatehouse.Prison.People.Workers;

namespace Gatehouse.Prison.Menus.Employees;

/// <summary>Who works in the prison, who is missing, and what they cost.</summary>
public sealed class EmployeesMenu : PrisonMenu
{
    private const float ScrollTime = 0.5f;

    [Field]
    private readonly ScrollView _scrollRect = null!;

    [Field]
    private readonly EmployeeInfoWidget _employeeInfoWidgetPrefab = null!;

    [Field]
    private readonly Label _totalEmployeesLabel = null!;

    [Field]
    private readonly Label _totalSalaryLabel = null!;

    [Inject]
    private readonly WorkersSystem _workers = null!;

    [Inject]
    private readonly ColorLibrary _colors = null!;

    [Inject]
    private readonly TextService _texts = null!;

    [Inject]
    private readonly ILifetimeScope _container = null!;

    private EmployeeInfoWidget[] _employeeWidgets = [];

    private Rows<EmployeeInfoWidget> Rows => field ??= new(_employeeInfoWidgetPrefab, _container);

    protected override void PreShow()
    {
        _employeeWidgets = Rows.Show(_workers.FindKindsWithWork(), static (row, kind) => row.SetData(kind));
        Refresh();
        _scrollRect.VerticalPosition = 1;
    }

    /// <summary>The dot that has led here may mean somebody below the edge.</summary>
    protected override void PostShow()
    {
        // Only the first row without employees is considered, and the list moves only if the
        // middle of its card lies outside the view. A card that is cut by the edge but shows its
        // middle stays where it is. The var pattern always matches and merely names the rectangle.
        if (Array.Find(_employeeWidgets, static widget => widget.NumEmployees == 0) is { } missing
            && Rectangle.Of(missing.Object) is var card && !_scrollRect.Rectangle.Contains(card.MiddleOnScreen))
        {
            _scrollRect.ScrollTo(_scrollRect.GetScrollToCenterPos(card), ScrollTime);
        }
    }

    /// <summary>Somebody may have been let go in the question above.</summary>
    protected override void GainFocusInternal() => Refresh();

    protected override void SubscribeToEventsInternal() => _workers.HiredCountChanged += Refresh;

    protected override void UnSubscribeToEventsInternal() => _workers.HiredCountChanged -= Refresh;

    private void Refresh()
    {
        Array.ForEach(_employeeWidgets, static widget => widget.Refresh());
        // Hired of possible, over all rows: 2 of 3 and 0 of 4 give "2/7".
        _totalEmployeesLabel.Text = $"{_employeeWidgets.Sum(static widget => widget.NumEmployees)}/{_employeeWidgets.Sum(static widget => widget.MaxEmployees)}";
        var salary = _colors.Paint("StatDisplayerRed", _employeeWidgets.Sum(static widget => widget.TotalSalary).ToShortUnitWithUnits());
        _totalSalaryLabel.Text = $"{salary} {_texts.Get("UI_CAP_PER_HOUR", "UI")}";
    }
}
