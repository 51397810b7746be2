/*
 * Shows the manager that a pack sells. SetData looks him up by the pack's id and fills the texts
 * and portrait; Refresh asks ManagerSystem whether he is hired and swaps the purchase button for
 * the hired look. SetData has to run first, because Refresh works on the manager it has stored.
 */
using Gatehouse.Engine.Interface;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Texts;
using Gatehouse.Engine.Wiring;
using Gatehouse.Framework.Data.Store;
using Gatehouse.Framework.Presentation.Assets;
using Gatehouse.Prison.Data;
using Gatehouse.Prison.Economy;

namespace Gatehouse.Prison.Menus.Shop;

/// <summary>A manager who can be hired, or who is there already.</summary>
public sealed class ManagerInAppWidget : ShopInAppWidget
{
    [Field]
    private readonly Image _portraitImage = null!;

    [Field]
    private readonly Label _name = null!;

    [Field]
    private readonly Label _description = null!;

    [Field]
    private readonly Label _bonus = null!;

    /// <summary>What is seen of a manager who is hired.</summary>
    [Field]
    private readonly SceneObject[] _hiredLook = [];

    [Inject]
    private readonly PrisonGameStaticModel _gameData = null!;

    [Inject]
    private readonly ManagerSystem _managers = null!;

    [Inject]
    private readonly TextService _texts = null!;

    [Inject]
    private readonly AssetManager _assets = null!;

    private ManagerStaticModel? _manager;

    public override void SetData(InAppStaticModel inApp)
    {
        base.SetData(inApp);
        _manager = _gameData.Managers.Values.FirstOrDefault(manager => manager.InApp == inApp.Id);
        if (_manager is null)
        {
            // A pack that no manager names has nothing to show, so the row goes away. Refresh
            // doesn't bring it back, as it switches the button and the hired look but not the row
            // itself.
            Object.Active = false;
            return;
        }

        _portraitImage.Sprite = _assets.ProvideResourceByName<Sprite>(_manager.Portrait.ToLowerInvariant());
        _name.Text = _texts.Get(_manager.Name, "MANAGERS");
        _description.Text = _texts.Get(_manager.Description, "MANAGERS");
        _bonus.Text = _texts.Format(_manager.BonusText, "UI", GetBonus(_manager));
    }

    public override void Refresh()
    {
        var isHired = _manager is not null && _managers.IsHired(_manager.Id);
        PurchaseButton.Object.Active = !isHired;
        foreach (var part in _hiredLook)
        {
            part.Active = isHired;
        }
    }

    /// <summary>
    /// Extra offline time goes before the profit percentage. With an extra time of 2 the text gets
    /// "2"; with 0 and a percentage of 50 it gets "50"; with 0 and a percentage below 1 it gets
    /// "?".
    /// </summary>
    private string GetBonus(ManagerStaticModel manager) =>
        manager.OfflineExtraTime > 0 ? $"{manager.OfflineExtraTime}"
        : _managers.GetPercentProfitsMultiplier(manager) is >= 1 and var percent ? $"{percent}"
        : "?";
}
