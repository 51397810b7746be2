/*
 * Fills one staff entry and passes the player's hiring and firing on to WorkersSystem. OnCreate
 * remembers the normal colours and connects the buttons, SetData chooses the kind of staff and
 * sets what does not change, and Refresh shows the numbers that do. SetData must come before
 * Refresh, the counts or a click, since all of them read the kind or its model. Neither SetData
 * nor a click calls Refresh here, so whoever owns the widget has to.
 */
using Gatehouse.Engine;
using Gatehouse.Engine.Interface;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Texts;
using Gatehouse.Engine.Tweens;
using Gatehouse.Engine.Waiting;
using Gatehouse.Engine.Wiring;
using Gatehouse.Framework.Foundation;
using Gatehouse.Framework.Presentation.Assets;
using Gatehouse.Prison.Data;
using Gatehouse.Prison.Menus.Widgets;
using Gatehouse.Prison.People.Workers;

namespace Gatehouse.Prison.Menus.Employees;

/// <summary>One kind of staff: how many work here, what they cost, and a button for one more or less.</summary>
public sealed class EmployeeInfoWidget : Component
{
    private const float BumpScale = 0.95f;
    private const float BumpTime = 0.2f;

    [Field]
    private readonly Image _icon = null!;

    [Field]
    private readonly Image _titleIcon = null!;

    [Field]
    private readonly SceneObject _alertIcon = null!;

    [Field]
    private readonly Label _title = null!;

    [Field]
    private readonly Label _description = null!;

    [Field]
    private readonly Label _employeesAmount = null!;

    [Field]
    private readonly MoneyLabelWidget _salaryPerHour = null!;

    [Field]
    private readonly MoneyLabelWidget _totalSalaryPerHour = null!;

    [Field]
    private readonly SceneObject _noneHiredAlert = null!;

    [Field]
    private readonly BuyButton _hireButton = null!;

    [Field]
    private readonly PrisonButtonBase _fireButton = null!;

    [Field]
    private readonly Color _alertBackgroundColor = Color.White;

    [Field]
    private readonly Color _descriptionAlertColor = Color.White;

    [Inject]
    private readonly WorkersSystem _workers = null!;

    [Inject]
    private readonly PrisonUISystem _ui = null!;

    [Inject]
    private readonly TextService _texts = null!;

    [Inject]
    private readonly AssetManager _assets = null!;

    [Inject]
    private readonly ColorLibrary _colors = null!;

    /// <summary>
    /// Both are null until SetData, which sets them together so that the counts and the pay belong
    /// to the same kind.
    /// </summary>
    private WorkerSubSystem _kind = null!;
    private PeopleStaticModel _peopleModel = null!;
    private Graphic _background = null!;
    /// <summary>
    /// The colours from the scene, to which Refresh returns once somebody is hired.
    /// </summary>
    private Color _backgroundColor;
    private Color _descriptionColor;

    public int NumEmployees => _kind.HiredWorkers.Count;

    public int MaxEmployees => _kind.MaxAmount;

    /// <summary>What all of them get in a game hour.</summary>
    public double TotalSalary => _peopleModel.HourlyMoney * NumEmployees;

    public void SetData(WorkerSubSystem kind)
    {
        // The kind must have a static model; everything below reads from it.
        var template = kind.StaticModel!;
        (_kind, _peopleModel) = (kind, template);
        // Icon names are all lower case, while the colour key below keeps the case of the type: a
        // type written Cook asks for icon_cook, but for the colour Icon_Cook.
        _icon.Sprite = _assets.ProvideResourceByName<Sprite>($"icon_{template.Type}".ToLowerInvariant());
        _titleIcon.Sprite = _assets.ProvideResourceByName<Sprite>(template.NameIconPath);
        _titleIcon.Color = _colors.GetAssociatedColor($"Icon_{template.Type}");
        _title.Text = template.GetName(_texts);
        _description.Text = template.GetDescription(_texts);
        _hireButton.SetPrice(template.InitialMoney);

        // Tutorials point to the button by this name.
        _hireButton.Object.Name = $"{template.Id}_HireButton";
    }

    /// <summary>
    /// Reads everything anew from the hired workers, so it can be called any number of times.
    /// </summary>
    public void Refresh()
    {
        var isNobodyHired = NumEmployees == 0;
        _employeesAmount.Text = $"{NumEmployees}/{MaxEmployees}";
        _salaryPerHour.SetAmount(-_peopleModel.HourlyMoney);
        // Pay is shown as a loss, hence the sign: three workers at 20 an hour give -60.
        _totalSalaryPerHour.SetAmount(-TotalSalary);
        // At 5/5 the hire button disappears, at 0/5 the fire button; in between both are there.
        _hireButton.Object.Active = NumEmployees < MaxEmployees;
        _fireButton.Object.Active = !isNobodyHired;
        (_alertIcon.Active, _noneHiredAlert.Active) = (isNobodyHired, isNobodyHired);
        _background.Color = isNobodyHired ? _alertBackgroundColor : _backgroundColor;
        _description.Color = isNobodyHired ? _descriptionAlertColor : _descriptionColor;
    }

    protected override void OnCreate()
    {
        // The colours must be read before the first Refresh, which may overwrite them with the
        // alert colours; those would then be taken for the normal ones.
        _background = Object.Get<Graphic>()!;
        (_backgroundColor, _descriptionColor) = (_background.Color, _description.Color);
        // The kind is looked up at the click, not when the handler is attached, so connecting the
        // buttons before SetData works.
        _hireButton.Clicked += () => React(() => _workers.TryHire(_kind.Type));
        _fireButton.Clicked += () => Fire().Forget();
    }

    private async Task Fire()
    {
        // Only a clear yes fires somebody; any other answer changes nothing and plays no bump.
        if (await _ui.ShowBinaryChoicePopup(_peopleModel.NameKey, "UI_FIRE_DESCRIPTION") == true)
        {
            React(() => _workers.Fire(_kind.Type));
        }
    }

    /// <summary>
    /// Starts the bump before the change, so the widget answers the click even if TryHire hires
    /// nobody.
    /// </summary>
    private void React(Action change)
    {
        Object.ScaleTo(BumpScale, BumpTime).From();
        change();
    }
}
