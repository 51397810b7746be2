/*
 * Shows the prison's hourly balance on a first page, whose buttons open lists of sectors, services
 * and staff in its place; a sector leads on to its blocks. Open is the one way between pages: it
 * hides the current content, remembers the next in _currentContent and sets visibility and title.
 * PreShow starts at the first page and fills it with Refresh; after that ProfitsChangedEvent
 * brings both the first page and the open list up to date.
 */
using Gatehouse.Engine.Interface;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Texts;
using Gatehouse.Engine.Wiring;
using Gatehouse.Framework.Foundation.Formatting;
using Gatehouse.Framework.Foundation.Messages;
using Gatehouse.Prison.Economy;
using Gatehouse.Prison.Menus.Widgets;
using Gatehouse.Prison.People.Workers;
using Gatehouse.Prison.World.Zones;

namespace Gatehouse.Prison.Menus.Stats;

/// <summary>What the prison earns and spends in a game hour, and through what. Lists tell more.</summary>
public sealed class StatsMenu : PrisonMenu
{
    [Field]
    private readonly Label _titleLabel = null!;

    [Field]
    private readonly SceneObject _mainContent = null!;

    [Field]
    private readonly StatsSectorsContent _sectorsContent = null!;

    [Field]
    private readonly StatsModulesContent _modulesContent = null!;

    [Field]
    private readonly StatsServicesContent _servicesContent = null!;

    [Field]
    private readonly StatsEmployeesContent _employeesContent = null!;

    [Field]
    private readonly BalanceStatTab _hoursBalance = null!;

    [Field]
    private readonly MoneyLabelWidget _stateGrantBalance = null!;

    [Field]
    private readonly MoneyLabelWidget _cellBonusBalance = null!;

    [Field]
    private readonly MoneyLabelWidget _prisonersBalance = null!;

    [Field]
    private readonly MoneyLabelWidget _salariesBalance = null!;

    [Field]
    private readonly Label _cellEnergyCostLabel = null!;

    [Field]
    private readonly Label _cellWaterCostLabel = null!;

    [Field]
    private readonly Label _cellPrisonersLabel = null!;

    [Field]
    private readonly MoneyLabelWidget _cellMoneyRewardLabel = null!;

    [Field]
    private readonly Button _cellsButton = null!;

    [Field]
    private readonly Label _servicesEnergyCostLabel = null!;

    [Field]
    private readonly Label _servicesWaterCostLabel = null!;

    [Field]
    private readonly Button _servicesButton = null!;

    [Field]
    private readonly Label _employeesCountLabel = null!;

    [Field]
    private readonly MoneyLabelWidget _employeesSalaryLabel = null!;

    [Field]
    private readonly Button _employeesButton = null!;

    [Inject]
    private readonly ProfitsService _profits = null!;

    [Inject]
    private readonly ProfitsCalculatorService _calculator = null!;

    [Inject]
    private readonly WorkersSystem _workers = null!;

    [Inject]
    private readonly TextService _texts = null!;

    [Inject]
    private readonly MessageBus _messages = null!;

    /// <summary>
    /// Null while the first page shows. Open alone writes it.
    /// </summary>
    private SubMenuContent? _currentContent;

    /// <summary>Shows the blocks of a sector.</summary>
    public void ShowModules(ZoneController sector)
    {
        // The sector has to be set before Open shows the list of its blocks.
        _modulesContent.SetSector(sector);
        Open(_modulesContent);
    }

    protected override void InitializeInternal()
    {
        base.InitializeInternal();
        _cellsButton.Clicked += () => Open(_sectorsContent);
        _servicesButton.Clicked += () => Open(_servicesContent);
        _employeesButton.Clicked += () => Open(_employeesContent);
        // A close button goes one step back: from the blocks to the sectors, from the other lists
        // to the first page.
        _sectorsContent.CloseButton.Clicked += () => Open(null);
        _modulesContent.CloseButton.Clicked += () => Open(_sectorsContent);
        _servicesContent.CloseButton.Clicked += () => Open(null);
        _employeesContent.CloseButton.Clicked += () => Open(null);
    }

    protected override void PreShow()
    {
        // A list may still be current from the last time the menu was shown, so this returns to
        // the first page before the figures are filled in.
        Open(null);
        Refresh();
    }

    // Whatever changes a figure here changes the income as well.
    protected override void SubscribeToEventsInternal() => _messages.Subscribe<ProfitsChangedEvent>(OnProfitsChanged);

    protected override void UnSubscribeToEventsInternal() => _messages.UnSubscribe<ProfitsChangedEvent>(OnProfitsChanged);

    protected override void OnBackButtonClickedInternal()
    {
        // On the first page the base class handles the button. From a list it leads straight to
        // the first page, also from the blocks, whose close button leads to the sectors.
        if (_currentContent is null)
        {
            base.OnBackButtonClickedInternal();
        }
        else
        {
            Open(null);
        }
    }

    private void OnProfitsChanged(ProfitsChangedEvent change)
    {
        // The first page is refreshed even while a list covers it, because Open doesn't do so when
        // it leads back there.
        Refresh();
        _currentContent?.Refresh();
    }

    /// <param name="content">None for the first page.</param>
    private void Open(SubMenuContent? content)
    {
        // Hides before it shows, so opening the content that is already current ends with it
        // visible.
        _currentContent?.Hide();
        _currentContent = content;
        _mainContent.Active = content is null;
        content?.Show();
        var title = _texts.Get("UI_STATS", "UI");
        _titleLabel.Text = content is null ? title : $"{title} / {_texts.Get(content.NameKey, "UI")}";
    }

    private void Refresh()
    {
        var multiplier = _profits.TotalMultiplier;
        // Negated once for the two labels that show it: expenses of 300 go in as -300. The
        // multiplier goes on the income figures but not on the salaries, and Profits is taken as
        // it is.
        var salaries = -_calculator.CalculateExpensesPerHour();
        _hoursBalance.SetAmount(_profits.Profits);
        _stateGrantBalance.SetAmount(_calculator.CalculatePrisonBaseIncomePerHour() * multiplier);
        _cellBonusBalance.SetAmount(_calculator.CalculateCellsIncomePerHour() * multiplier);
        _prisonersBalance.SetAmount(_calculator.CalculatePrisonersIncomePerHour() * multiplier);
        _salariesBalance.SetAmount(salaries);

        var sectors = _sectorsContent.FindSectors();
        _cellEnergyCostLabel.Text = Sum(sectors, static stats => stats.TotalEnergyCost);
        _cellWaterCostLabel.Text = Sum(sectors, static stats => stats.TotalWaterCost);
        _cellPrisonersLabel.Text = $"{Sum(sectors, static stats => stats.TotalPrisoners)}/{Sum(sectors, static stats => stats.TotalCapacity)}";
        // Adds up the sectors first and multiplies the sum once.
        _cellMoneyRewardLabel.SetAmount(sectors.Sum(_calculator.CalculateIncomeFromZone) * multiplier);

        var services = _servicesContent.FindServices();
        _servicesEnergyCostLabel.Text = Sum(services, static stats => stats.TotalEnergyCost);
        _servicesWaterCostLabel.Text = Sum(services, static stats => stats.TotalWaterCost);

        _employeesCountLabel.Text = $"{_workers.GetAllWorkersHiredCount()}/{_workers.GetTotalMaxWorkersCount()}";
        _employeesSalaryLabel.SetAmount(salaries);
    }

    /// <summary>
    /// Adds up one figure over the zones and formats just the total, so the result is text for a
    /// label and no longer a number to count with. No zones give 0.
    /// </summary>
    private static string Sum(ZoneController[] zones, Func<ZoneStatsSubController, int> read) => zones.Sum(zone => read(zone.Stats)).ToCommaSeparated();
}
