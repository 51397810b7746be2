/*
 * Fills one row of the staff list from a WorkerSubSystem; StatsEmployeesContent calls SetData for
 * the kinds it shows, and again whenever the list is refreshed.
 */
using Gatehouse.Engine.Interface;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Texts;
using Gatehouse.Engine.Wiring;
using Gatehouse.Framework.Foundation;
using Gatehouse.Framework.Presentation.Assets;
using Gatehouse.Prison.Menus.Widgets;
using Gatehouse.Prison.People.Workers;

namespace Gatehouse.Prison.Menus.Stats;

/// <summary>One kind of staff: how many there are, and what one and all of them cost in a game hour.</summary>
public sealed class EmployeesStatInfoWidget : Component
{
    [Field]
    private readonly Image _icon = null!;

    [Field]
    private readonly Label _name = null!;

    [Field]
    private readonly Label _employeesLabel = null!;

    [Field]
    private readonly MoneyLabelWidget _salaryLabel = null!;

    [Field]
    private readonly MoneyLabelWidget _totalSalaryLabel = null!;

    [Inject]
    private readonly ColorLibrary _colors = null!;

    [Inject]
    private readonly AssetManager _assets = null!;

    [Inject]
    private readonly TextService _texts = null!;

    public void SetData(WorkerSubSystem kind)
    {
        // StaticModel must be there: the lines below read it without a test, and a null would
        // throw.
        var (template, hired) = (kind.StaticModel!, kind.HiredWorkers.Count);
        _icon.Sprite = _assets.ProvideResourceByName<Sprite>(template.NameIconPath);
        _icon.Color = _colors.GetAssociatedColor($"Icon_{template.Type}");
        _name.Text = template.GetName(_texts);
        _employeesLabel.Text = $"{hired}/{kind.MaxAmount}";
        // Pay is an expense, so it goes in below zero: at 20 an hour and 3 hired, the labels get
        // -20 for one and -60 for all.
        _salaryLabel.SetAmount(-template.HourlyMoney);
        _totalSalaryLabel.SetAmount(-template.HourlyMoney * hired);
    }
}
