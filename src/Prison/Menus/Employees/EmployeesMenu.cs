using Autofac;
using Gatehouse.Engine.Interface;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Wiring;
using Gatehouse.Framework.Foundation;
using Gatehouse.Prison.Menus.Widgets;
using Gatehouse.Prison.People.Workers;

namespace Gatehouse.Prison.Menus.Employees;

/// <summary>Who works in the prison, who is missing, and what they cost.</summary>
public sealed class EmployeesMenu : PrisonMenu
{
    private readonly List<EmployeeInfoWidget> _employeeWidgets = [];

    [Field]
    private readonly ScrollView _scrollRect = null!;

    [Field]
    private readonly SceneObject _content = null!;

    [Field]
    private readonly EmployeeInfoWidget _employeeInfoWidgetPrefab = null!;

    [Field]
    private readonly Label _totalEmployeesLabel = null!;

    [Field]
    private readonly MoneyLabelWidget _totalSalaryLabel = null!;

    [Inject]
    private readonly WorkersSystem _workers = null!;

    [Inject]
    private readonly ILifetimeScope _container = null!;

    private InternalPool<EmployeeInfoWidget> _employeeWidgetsPool = null!;

    protected override void InitializeInternal()
    {
        base.InitializeInternal();
        _employeeWidgetsPool = new InternalPool<EmployeeInfoWidget>(_employeeInfoWidgetPrefab, _content, 3, _container);
    }

    protected override void PreShow()
    {
        _employeeWidgets.ForEach(_employeeWidgetsPool.Despawn);
        _employeeWidgets.Clear();
        foreach (var type in Enum.GetValues<WorkerType>())
        {
            if (_workers.Find(type) is { HasWork: true, StaticModel: { } template })
            {
                var widget = _employeeWidgetsPool.Spawn();
                widget.SetData(type, template);
                _employeeWidgets.Add(widget);
            }
        }

        Refresh();
        _scrollRect.VerticalPosition = 1;
    }

    protected override void SubscribeToEventsInternal() => _workers.HiredCountChanged += Refresh;

    protected override void UnSubscribeToEventsInternal() => _workers.HiredCountChanged -= Refresh;

    private void Refresh()
    {
        _employeeWidgets.ForEach(static widget => widget.Refresh());
        _totalEmployeesLabel.Text = $"{_employeeWidgets.Sum(static widget => widget.NumEmployees)}/{_employeeWidgets.Sum(static widget => widget.MaxEmployees)}";
        _totalSalaryLabel.SetFormatedText("{0} /H", -_employeeWidgets.Sum(static widget => widget.TotalSalary));
    }
}
