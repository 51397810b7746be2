using Gatehouse.Engine.Interface;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Wiring;
using Gatehouse.Prison.Economy;

namespace Gatehouse.Prison.Menus.Rewards;

/// <summary>Tells what the hired managers add to the income, and leads to the others.</summary>
public sealed class IncomeBonusWidget : Component
{
    [Field]
    private readonly Label _bonusLabel = null!;

    [Field]
    private readonly SceneObject _addBonusButton = null!;

    /// <summary>Takes the button's place once nobody is left to hire.</summary>
    [Field]
    private readonly SceneObject _coin = null!;

    [Inject]
    private readonly ManagerSystem _managers = null!;

    /// <returns>Whether there is anything to tell.</returns>
    public bool Refresh()
    {
        Object.Active = _managers.NumManagersHired(ManagerSystem.ProfitsType) > 0;
        _addBonusButton.Active &= !_managers.AllManagersHired(ManagerSystem.ProfitsType);
        _coin.Active = !_addBonusButton.Active;
        _bonusLabel.Text = $"+{_managers.GetTotalEarningsMultiplier()}%";
        return Object.Active;
    }
}
