/*
 * Lets a developer run the building operations by hand and read their outcome. InitializeInternal
 * wires each button to Create or Operate, which call the building system and pass its record to
 * ShowResult; only a success goes on to refresh the list or the texts. The list shows an array
 * that ReloadList copies from the system, and its cells set the selected building, on which
 * Operate works. While the menu is ticked, it also finishes builds that are due and updates
 * boosts.
 */
using Gatehouse.Engine.Interface;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Tweens;
using Gatehouse.Engine.Wiring;
using Gatehouse.Framework.Data.Buildings;
using Gatehouse.Framework.Data.Models;
using Gatehouse.Framework.Foundation.Messages;
using Gatehouse.Framework.Metagame.Buildings;
using Gatehouse.Framework.Metagame.Buildings.Rules;
using Gatehouse.Framework.Presentation.Menus;

namespace Gatehouse.Examples.Town.Buildings;

/// <summary>A developer's screen that does by hand whatever a player can do with buildings.</summary>
public sealed class CityBuildingMenu : Menu, ICellSource
{
    private const float CellHeight = 200;
    private const string NothingSelected = "NO BUILDING SELECTED";

    private readonly List<IDisposable> _subscriptions = [];
    /// <summary>
    /// A copy as of the last ReloadList. Cells and ticks both go by it, so a building made
    /// elsewhere is listed, and looked after here, only from the next reload on.
    /// </summary>
    private BuildingDynamicModel[] _listed = [];
    private BuildingDynamicModel? _selectedBuilding;
    /// <summary>
    /// Carries the record of a collection from the operation to the text written after it, as
    /// Operate hands nothing on to its second step.
    /// </summary>
    private BuildingOperationRecord _collected = new();

    [Field]
    private readonly RecyclingList _buildingsScroller = null!;

    [Field]
    private readonly BuildingCellView _buildingsCellViewPrefab = null!;

    [Field]
    private readonly Dropdown _templateIdDropdown = null!;

    [Field]
    private readonly Label _timeLeftLabel = null!;

    [Field]
    private readonly Label _statsLabel = null!;

    [Field]
    private readonly Label _resultLabel = null!;

    /// <summary>Why the last operation was refused.</summary>
    [Field]
    private readonly Label _reasonLabel = null!;

    [Field]
    private readonly Label _resourcesLabel = null!;

    [Field]
    private readonly Button _createButton = null!;

    [Field]
    private readonly Button _createInstantlyButton = null!;

    [Field]
    private readonly Button _buildButton = null!;

    [Field]
    private readonly Button _buildInstantlyButton = null!;

    [Field]
    private readonly Button _cancelButton = null!;

    [Field]
    private readonly Button _finishInstantlyButton = null!;

    [Field]
    private readonly Button _collectButton = null!;

    [Field]
    private readonly Button _boostButton = null!;

    [Inject]
    private readonly BuildingSystem _buildingSystem = null!;

    [Inject]
    private readonly GameStaticModel _gameStaticModel = null!;

    [Inject]
    private readonly UserController _userController = null!;

    [Inject]
    private readonly MessageBusController _messageBus = null!;

    public int GetNumberOfCells(RecyclingList list) => _listed.Length;

    public float GetCellViewSize(RecyclingList list, int dataIndex) => CellHeight;

    /// <summary>
    /// Cells are used again for other rows, so all that depends on the row is set each time. So is
    /// Clicked, which a cell drops when it is deactivated.
    /// </summary>
    public ListCell GetCellView(RecyclingList list, int dataIndex, int cellIndex)
    {
        var cell = list.GetCell(_buildingsCellViewPrefab);
        cell.Object.Name = $"Cell {dataIndex}";
        cell.SetData(_listed[dataIndex]);
        cell.Clicked = SetSelectedBuilding;
        return cell;
    }

    protected override void InitializeInternal()
    {
        _buildingsScroller.Source = this;
        _templateIdDropdown.Options = [.. _gameStaticModel.Buildings.Keys];
        (_timeLeftLabel.Text, _resultLabel.Text, _reasonLabel.Text) = ("", "", "");
        _createButton.Clicked += () => Create(_buildingSystem.Create);
        _createInstantlyButton.Clicked += () => Create(_buildingSystem.CreateInstantly);
        _buildButton.Clicked += () => Operate(building => _buildingSystem.Build(building.Id, building.Level), RefreshStats);
        _buildInstantlyButton.Clicked += () => Operate(building => _buildingSystem.BuildInstantly(building.Id, building.Level), RefreshStats);
        _cancelButton.Clicked += () => Operate(building => _buildingSystem.CancelBuild(building.Id), ForgetCancelled);
        _finishInstantlyButton.Clicked += () => Operate(building => _buildingSystem.FinishBuildInstantly(building.Id), RefreshStats);
        _collectButton.Clicked += Collect;
        _boostButton.Clicked += () => Operate(building => _buildingSystem.BoostProduction(building.Id));
        // Nothing is selected yet; the call is there to write that into the stats label.
        SetSelectedBuilding(null);
    }

    protected override Sequence ShowInternal() => new Sequence().Call(ShowInstantlyInternal);

    protected override Sequence HideInternal() => new Sequence().Call(HideInstantlyInternal);

    protected override void PreShow() => ReloadList();

    protected override void SubscribeToEventsInternal()
    {
        _messageBus.Subscribe<BuildingFinishedEvent>(OnBuildingFinished);
        foreach (var resource in _gameStaticModel.Resources.Keys)
        {
            if (_userController.SubscribeLocal(resource, _ => RefreshResources()) is { } subscription)
            {
                _subscriptions.Add(subscription);
            }
        }
    }

    protected override void UnSubscribeToEventsInternal()
    {
        _messageBus.UnSubscribe<BuildingFinishedEvent>(OnBuildingFinished);
        _subscriptions.ForEach(_userController.UnSubscribeLocal);
        // Emptied, or the next unsubscribing would hand in the old subscriptions a second time.
        _subscriptions.Clear();
    }

    protected override void TickInternal(float deltaTime)
    {
        _buildingSystem.UpdateTime();
        foreach (var building in _listed)
        {
            // A build that is due is finished, and its boost waits for a later tick; one still
            // running falls through to the boost check.
            if (building.IsBuilding && _buildingSystem.CheckBuildCompletion(building.Id))
            {
                FinishBuild(building);
            }
            else if (building.IsBoosted)
            {
                _buildingSystem.UpdateBoostState(building.Id);
            }
        }

        // A build leads to the next level, so the time is asked for level + 1: 3 for a building at
        // 2. Without a build or a boost the number is 0.
        _timeLeftLabel.Text = _selectedBuilding is { } selected
            ? $"BUILD TIME LEFT: {(selected.IsBuilding ? _buildingSystem.CalculateBuildRemainingTime(selected.Id, selected.Level + 1) : 0)}s"
                + $", BOOST TIME LEFT: {(selected.IsBoosted ? _buildingSystem.CalculateRemainingBoostTime(selected.Id) : 0)}s"
            : NothingSelected;
    }

    private void Create(Func<string, string, bool, BuildingOperationRecord> create)
    {
        var template = _templateIdDropdown.Choice;
        // A refused creation leaves the list as it is. A new building is listed but not selected.
        if (ShowResult(create(_buildingSystem.GetNewBuildingId(template), template, true)))
        {
            ReloadList();
        }
    }

    /// <summary>
    /// Runs an operation on the selected building. The second step follows only a success, so a
    /// refusal leaves its error in view and the other texts untouched.
    /// </summary>
    private void Operate(Func<BuildingDynamicModel, BuildingOperationRecord> operate, Action? then = null)
    {
        if (_selectedBuilding is null)
        {
            (_resultLabel.Text, _reasonLabel.Text) = ($"ERROR: {NothingSelected}", "");
        }
        else if (ShowResult(operate(_selectedBuilding)))
        {
            then?.Invoke();
        }
    }

    /// <summary>
    /// ShowResult has already written "SUCCESS" when the second step puts the longer text in its
    /// place. That names only the first resource, so a successful record must hold at least one.
    /// </summary>
    private void Collect() => Operate(
        building => _collected = _buildingSystem.CollectResources(building.Id),
        () => _resultLabel.Text = $"SUCCESS, resources collected: {_collected.Amount}, resource id: {_collected.Resources[0].Resource}");

    private void FinishBuild(BuildingDynamicModel building)
    {
        ShowResult(_buildingSystem.FinishBuild(building.Id));
        RefreshStats();
    }

    /// <summary>Others finish buildings, too.</summary>
    private void OnBuildingFinished(BuildingFinishedEvent finished) => RefreshStats();

    /// <summary>A building that was only being created is gone.</summary>
    private void ForgetCancelled()
    {
        // Cancelling the way from level 2 to 3 does not come in here: that building stays listed
        // and selected. The pattern fails on null, too.
        if (_selectedBuilding is { Level: < 0 })
        {
            _selectedBuilding = null;
            ReloadList();
        }

        RefreshStats();
    }

    private bool ShowResult(BuildingOperationRecord record)
    {
        _resultLabel.Text = record.Success ? "SUCCESS" : $"ERROR: {record.ErrorCode}";
        _reasonLabel.Text = record.Message;
        return record.Success;
    }

    private void SetSelectedBuilding(BuildingDynamicModel? building)
    {
        _selectedBuilding = building;
        RefreshStats();
    }

    /// <summary>
    /// The tick does not repeat this, so whatever changes the selection or its level has to call
    /// it.
    /// </summary>
    private void RefreshStats() => _statsLabel.Text = _selectedBuilding is { } selected
        ? $"{selected.Id}, template: {selected.TemplateId}, level: {selected.Level}"
        : NothingSelected;

    private void RefreshResources() => _resourcesLabel.Text = string.Join(
        ", ", _gameStaticModel.Resources.Keys.Select(id => $"{id}: {_userController.GetResourceAmount(id)}"));

    private void ReloadList()
    {
        // The array must be new before the list reloads, as the number of cells and their contents
        // come from it.
        _listed = [.. _buildingSystem.Buildings];
        _buildingsScroller.ReloadData();
    }
}
