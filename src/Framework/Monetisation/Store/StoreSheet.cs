using Gatehouse.Engine.Interface;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Texts;
using Gatehouse.Engine.Tweens;
using Gatehouse.Engine.Wiring;
using Gatehouse.Framework.Presentation.Menus;
using Gatehouse.Framework.Startup.Screens;
using Newtonsoft.Json;

namespace Gatehouse.Framework.Monetisation.Store;

public sealed record StoreSheetSettings
{
    /// <summary>The shop says yes in place of the player, for runs without one.</summary>
    public bool BuysByItself { get; init; }
}

/// <summary>A practice shop in place of the platform's: it asks as a real one does, and takes no money.</summary>
public sealed class StoreSheet : PlatformSheet, IStore
{
    private const float HiddenY = -500;

    [Field]
    private readonly AlphaGroup _panel = null!;

    [Field]
    private readonly Label _question = null!;

    [Field]
    private readonly Button _buyButton = null!;

    [Inject]
    private readonly StoreSheetSettings _settings = null!;

    [Inject]
    private readonly StoreCatalogue _catalogue = null!;

    [Inject]
    private readonly StoreJournal _journal = null!;

    [Inject]
    private readonly TextService _texts = null!;

    public IReadOnlyDictionary<string, NativeSubscription> Subscriptions =>
        _catalogue.Where(product => product.SubscriptionDays > 0).ToDictionary(product => product.Sku, _journal.Describe);

    public Task<IReadOnlyCollection<NativeInApp>> Connect() => _journal.CanSign
        ? Task.FromResult<IReadOnlyCollection<NativeInApp>>(_catalogue)
        : throw new StoreException(StoreFailure.PurchasingUnavailable);

    public async Task<string> Buy(string sku)
    {
        var order = _journal.FindOpen(sku);
        if (order is null)
        {
            var product = _catalogue.Find(product => product.Sku == sku) ?? throw new StoreException(StoreFailure.ProductUnavailable);
            _question.Text = _texts.Format("UI_CAP_STORE_ASK", "UI", _texts.Get(product.Title), product.Price);
            if (!_settings.BuysByItself && !await Ask())
            {
                throw new StoreException(StoreFailure.UserCancelled);
            }

            order = _journal.Add(sku) ?? throw new StoreException(StoreFailure.Unknown);
        }

        var text = JsonConvert.SerializeObject(order);
        return JsonConvert.SerializeObject(new
        {
            Store = "Practice",
            TransactionID = order.OrderId,
            Payload = JsonConvert.SerializeObject(new { json = text, signature = _journal.Sign(text) }),
        });
    }

    public bool IsOpen(string sku) => _journal.FindOpen(sku) is not null;

    public void Confirm(string sku) => _journal.Confirm(sku);

    protected override Sequence ShowInternal() =>
        new Sequence().Append(base.ShowInternal()).Join(UIAnimations.AppearVertical(_panel, HiddenY, 0));

    protected override Sequence HideInternal() =>
        new Sequence().Append(base.HideInternal()).Join(UIAnimations.DisappearVertical(_panel, 0, HiddenY));

    protected override void InitializeInternal() => _buyButton.Clicked += () => Answer(true);
}
