/*
 * Sells one sale at the press of a button. AssociateWith must come first, as it sets the id to buy
 * and the texts; a click then runs Buy, which waits for SalesSystem, colours the button by the
 * result and sends SaleCompletedEvent. Prizes go out in an event of their own. Clean restores the
 * look before the button is used again.
 */
using Gatehouse.Engine;
using Gatehouse.Engine.Interface;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Waiting;
using Gatehouse.Engine.Wiring;
using Gatehouse.Framework.Data.Prizes;
using Gatehouse.Framework.Data.Store;
using Gatehouse.Framework.Foundation.Messages;
using Gatehouse.Framework.Monetisation.Store;

namespace Gatehouse.Examples.Town.Sales;

/// <summary>Buys a sale, and shows how that went. After that it can't be pressed again.</summary>
public sealed class SaleButton : Component
{
    [Field]
    private readonly Label _label = null!;

    /// <summary>What is in the pack and what it costs, or why the player does not have it.</summary>
    [Field]
    private readonly Label _details = null!;

    [Field]
    private readonly Color _normalColor = default;

    [Field]
    private readonly Color _successColor = default;

    [Field]
    private readonly Color _errorColor = default;

    [Inject]
    private readonly SalesSystem _saleSystem = null!;

    [Inject]
    private readonly NativeInAppSystem _store = null!;

    [Inject]
    private readonly MessageBusController _messageBus = null!;

    public string SaleId { get; private set; } = "";

    public bool CanBePressed => Button.Interactable;

    private Button Button => Object.Get<Button>()!;

    public void AssociateWith(Sale sale)
    {
        (SaleId, _label.Text, Button.Interactable) = (sale.Data.Id, sale.Data.Id, true);
        // A sale without a pack has no details. If the store doesn't know the Sku, the price stays
        // blank.
        _details.Text = sale.InApp is { } pack ? $"{Describe(pack)} for {_store.NativeInApps.GetValueOrDefault(pack.Sku)?.Price}" : "";
    }

    /// <summary>Looks again like one that nobody has pressed.</summary>
    public void Clean() => (Button.Interactable, Button.GroundColor) = (true, _normalColor);

    protected override void OnCreate() => Button.Clicked += () => Buy().Forget();

    /// <summary>
    /// Joins three kinds of content and skips resources whose amount is zero. A pack with 200 WOOD,
    /// 0 IRON, a fill-up of STONE and a gacha reads "200 WOOD, a full store of STONE, a surprise".
    /// </summary>
    private static string Describe(InAppStaticModel pack) => string.Join(", ", [
        .. from index in Enumerable.Range(0, pack.GetResourcesCount())
           where pack.GetResourceAmount(index) > 0
           select $"{pack.GetResourceAmount(index)} {pack.GetResourceType(index)}",
        .. pack.FillWarehouses.Select(static resource => $"a full store of {resource}"),
        .. pack.Gacha.Length > 0 ? ["a surprise"] : Array.Empty<string>(),
    ]);

    private async Task Buy()
    {
        // No sale has been associated yet, so there is nothing to buy.
        if (SaleId.Length == 0)
        {
            return;
        }

        var sold = await _saleSystem.Purchase(SaleId).WaitAsync(Lifetime);
        (Button.Interactable, Button.GroundColor) = (false, sold is null ? _errorColor : _successColor);
        _details.Text = sold is null ? $"ERROR: {_saleSystem.LastOperationError}" : "SUCCESS";
        // The button has to be disabled before this: the menu answers by looking for sales without
        // a pressable button, and would otherwise find this one and add none.
        _messageBus.Notify(new SaleCompletedEvent());
        // A failed purchase is null and doesn't match, nor does one without prizes.
        if (sold is { Prizes.Count: > 0 })
        {
            _messageBus.Notify(new EventGachaCallSuccessful([.. sold.Prizes]));
        }
    }

    /// <summary>A purchase has ended, well or not.</summary>
    public readonly record struct SaleCompletedEvent : IMessageBusEvent;
}
