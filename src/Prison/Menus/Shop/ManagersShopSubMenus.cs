/*
 * Puts a total above the packs of a managers page. Refresh lets ShopSubMenu update the packs, then
 * asks the subclass for a text key and the value to format into it, so the total is worked out
 * anew after a delivery.
 */
using Gatehouse.Engine.Interface;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Texts;
using Gatehouse.Engine.Wiring;
using Gatehouse.Framework.Foundation.Formatting;
using Gatehouse.Prison.Economy;

namespace Gatehouse.Prison.Menus.Shop;

/// <summary>A page of managers, with what all of them bring together.</summary>
public abstract class ManagersShopSubMenu : ShopSubMenu
{
    [Field]
    private readonly Label _totalBonus = null!;

    [Inject]
    private readonly TextService _texts = null!;

    public override void Refresh()
    {
        base.Refresh();
        var (key, bonus) = GetTotalBonus();
        _totalBonus.Text = _texts.Format(key, "UI", bonus);
    }

    protected abstract (string Key, object Bonus) GetTotalBonus();
}

public sealed class EarningManagerShopSubMenu : ManagersShopSubMenu
{
    [Inject]
    private readonly ManagerSystem _managers = null!;

    /// <summary>
    /// The multiplier is what comes on top of the normal 100 percent: 50 from the managers shows as
    /// 150.
    /// </summary>
    protected override (string Key, object Bonus) GetTotalBonus() => ("UI_CURRENT_EARNINGS", 100 + _managers.GetTotalEarningsMultiplier());
}

public sealed class TimeManagerShopSubMenu : ManagersShopSubMenu
{
    [Inject]
    private readonly AwayService _away = null!;

    /// <summary>
    /// The value is a finished time text here and a number for earnings, hence the object in the
    /// tuple.
    /// </summary>
    protected override (string Key, object Bonus) GetTotalBonus() =>
        ("UI_TIME_MANAGERS_LIMIT", _away.CalculateAwayTimeLimit().ToShortReadableTime(2, TimeUnit.SECOND, TimeUnit.HOUR));
}
