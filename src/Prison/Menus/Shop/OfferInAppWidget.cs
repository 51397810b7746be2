/*
 * Shows an offer of several things and takes it away when it no longer applies. SetData finds the
 * offer by the pack's id and puts its own content template into the widget; Refresh then shows or
 * hides the whole widget by MustBeShown. Refresh has to follow SetData, which leaves the
 * visibility alone.
 */
using Gatehouse.Engine.Interface;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Texts;
using Gatehouse.Engine.Wiring;
using Gatehouse.Framework.Data.Store;
using Gatehouse.Prison.Data;
using Gatehouse.Prison.Economy;

namespace Gatehouse.Prison.Menus.Shop;

/// <summary>Several things in one pack, for as long as the player lacks the best of them.</summary>
public sealed class OfferInAppWidget : ShopInAppWidget
{
    private const string ContentFolder = "Prison/UI/Offers/";
    private const string NoAdsOffer = "no_ads";

    [Field]
    private readonly Label _title = null!;

    [Field]
    private readonly Label _value = null!;

    [Field]
    private readonly SceneObject _content = null!;

    [Inject]
    private readonly PrisonGameStaticModel _gameData = null!;

    [Inject]
    private readonly ManagerSystem _managers = null!;

    [Inject]
    private readonly NoAdsService _noAds = null!;

    [Inject]
    private readonly Templates _templates = null!;

    [Inject]
    private readonly SceneService _scenes = null!;

    [Inject]
    private readonly TextService _texts = null!;

    private OfferStaticModel? _offer;

    /// <summary>
    /// At least one manager who is both in HideIfHired and in the pack must still be open to hire.
    /// With A and B in both lists and A hired, the offer stays while B can be hired. An empty
    /// HideIfHired hides it. The offer without ads must also pass its own service.
    /// </summary>
    private bool MustBeShown => _offer is not null
        && (_offer.Id != NoAdsOffer || _noAds.ShouldShowOffer)
        && _offer.HideIfHired.Any(id => _offer.Managers.Contains(id) && _managers.CanBeHired(id));

    public override void SetData(InAppStaticModel inApp)
    {
        base.SetData(inApp);
        var offer = _gameData.Offers.Values.FirstOrDefault(offer => offer.InApp == inApp.Id);
        if (offer is null || _templates.Find(ContentFolder + offer.ContentAsset) is not { } content)
        {
            // _offer stays null here, so the next Refresh hides the widget.
            return;
        }

        _offer = offer;
        _title.Text = _texts.Get(offer.Name, "UI");
        _value.Text = _texts.Get(offer.ValueMultiplier);
        // Switches the label's parent, so that whatever surrounds the value goes with it when the
        // offer has none.
        _value.Object.Parent!.Active = offer.ValueMultiplier.Length > 0;
        _scenes.Instantiate(content, _content);
    }

    public override void Refresh() => Object.Active = MustBeShown;
}
