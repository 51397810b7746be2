/*
 * Fills a menu with one pooled SaleButton per sale on offer. PreShow returns the old buttons to
 * the pool and builds the list afresh; while the menu is subscribed, each SaleCompletedEvent runs
 * RefreshSalesButtons again, which adds what is missing and removes nothing. _buttons holds what
 * has been taken from the pool and not yet given back.
 */
using System.Numerics;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Tweens;
using Gatehouse.Engine.Wiring;
using Gatehouse.Framework.Foundation;
using Gatehouse.Framework.Foundation.Messages;
using Gatehouse.Framework.Monetisation.Store;
using Gatehouse.Framework.Presentation.Menus;

namespace Gatehouse.Examples.Town.Sales;

/// <summary>Lists what the player is offered for a while. Each purchase leaves its button, until the menu is opened again.</summary>
public sealed class ExampleSalesMenu : Menu
{
    private const float HiddenY = -200;

    private readonly List<SaleButton> _buttons = [];

    [Field]
    private readonly SceneObject _salesContainer = null!;

    [Field]
    private readonly ObjectPool _saleButtonPool = null!;

    [Inject]
    private readonly SalesSystem _sales = null!;

    [Inject]
    private readonly MessageBusController _messageBus = null!;

    protected override void InitializeInternal() => _saleButtonPool.Initialize();

    protected override void SubscribeToEventsInternal() => _messageBus.Subscribe<SaleButton.SaleCompletedEvent>(OnSalePurchased);

    protected override void UnSubscribeToEventsInternal() => _messageBus.UnSubscribe<SaleButton.SaleCompletedEvent>(OnSalePurchased);

    protected override void PreShow()
    {
        foreach (var button in _buttons)
        {
            // Cleaned before it goes back, so that the pool doesn't hand out a button with the
            // colour of an earlier purchase.
            button.Clean();
            _saleButtonPool.Free(button.Object);
        }

        // Without this the freed buttons would count as shown, and would be freed a second time at
        // the next opening.
        _buttons.Clear();
        RefreshSalesButtons();
    }

    protected override Sequence ShowInternal() => UIAnimations.AppearVertical(CanvasGroup, HiddenY, 0);

    protected override Sequence HideInternal() => UIAnimations.DisappearVertical(CanvasGroup, 0, HiddenY);

    private void OnSalePurchased(SaleButton.SaleCompletedEvent _) => RefreshSalesButtons();

    /// <summary>Adds a button for each sale that has none to press. A purchase that has failed can be tried again so.</summary>
    private void RefreshSalesButtons()
    {
        // A used button can't be pressed and so doesn't count: a sale still on the list after a
        // failed purchase gets a second button beside the one that shows the error.
        foreach (var sale in _sales.Sales.Values.Where(sale => !_buttons.Exists(button => button.SaleId == sale.Data.Id && button.CanBePressed)))
        {
            var button = _saleButtonPool.Provide().Get<SaleButton>()!;
            button.Object.SetParent(_salesContainer);
            button.Object.Scale = Vector3.One;
            button.AssociateWith(sale);
            _buttons.Add(button);
        }
    }
}
