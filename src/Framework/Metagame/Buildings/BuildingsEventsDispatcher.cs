using Gatehouse.Engine.Wiring;
using Gatehouse.Framework.Data.Buildings;
using Gatehouse.Framework.Data.Models;
using Gatehouse.Framework.Foundation.Messages;

namespace Gatehouse.Framework.Metagame.Buildings;

/// <summary>
/// Finishes constructions whose time is over, and tells everybody of new and finished buildings. It looks once a second, and
/// only while it is enabled. What stands when its container is wired is not new.
/// </summary>
public sealed class BuildingsEventsDispatcher(GameDynamicModel player, BuildingSystem buildings, MessageBusController messageBus)
    : IInitializable, ITickable
{
    private const float CheckCycle = 1;

    /// <summary>Whether each building that was ever seen was under construction the last time.</summary>
    private readonly Dictionary<string, bool> _history = [];

    private float _timeElapsed;
    private bool _isInitialized;
    private bool _isEnabled;

    public void Initialize()
    {
        if (!_isInitialized)
        {
            _isInitialized = true;
            UpdateHistory();
        }
    }

    public void Enable() => (_timeElapsed, _isEnabled) = (0, true);

    public void Disable() => _isEnabled = false;

    public void Tick(float seconds)
    {
        if (!_isEnabled || !_isInitialized)
        {
            return;
        }

        if (_timeElapsed < CheckCycle)
        {
            _timeElapsed += seconds;
            return;
        }

        _timeElapsed = 0;
        foreach (var building in player.Buildings.Values.ToArray())
        {
            Check(building);
        }

        UpdateHistory();
    }

    private void Check(BuildingDynamicModel building)
    {
        if (!_history.TryGetValue(building.Id, out var wasBuilding))
        {
            messageBus.Notify(new BuildingCreatedEvent(building));
        }
        else if (building.IsBuilding
            ? buildings.CalculateBuildRemainingTime(building.Id, building.Level + 1) == 0 && buildings.FinishBuild(building.Id).Success
            : wasBuilding)
        {
            messageBus.Notify(new BuildingFinishedEvent(building));
        }
    }

    private void UpdateHistory()
    {
        foreach (var building in player.Buildings.Values)
        {
            _history[building.Id] = building.IsBuilding;
        }
    }
}

public readonly record struct BuildingCreatedEvent(BuildingDynamicModel Building) : IMessageBusEvent;

/// <summary>Nothing is built there any more. The construction may also have been cancelled.</summary>
public readonly record struct BuildingFinishedEvent(BuildingDynamicModel Building) : IMessageBusEvent;
