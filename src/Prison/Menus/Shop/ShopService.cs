using Gatehouse.Engine.Logging;
using Gatehouse.Framework.Data.Store;
using Gatehouse.Framework.Monetisation.Store;
using Gatehouse.Prison.Data;
using Gatehouse.Prison.Economy;
using Gatehouse.Prison.Money;
using Gatehouse.Prison.Saves;

namespace Gatehouse.Prison.Menus.Shop;

/// <summary>Sells packs for real money: lets the player pay, and hands him all that is in them.</summary>
public sealed class ShopService(
    InAppSystem inApps,
    NativeInAppSystem store,
    PrisonGameStaticModel gameData,
    ManagerSystem managers,
    SaveService saves,
    CurrencyService currency,
    ResourcesEffectsService effects,
    PrisonMainMenu mainMenu)
{
    private const string Context = "SHOP";

    /// <summary>The player has got something. Whoever shows packs looks at them again.</summary>
    public event Action? Delivered;

    /// <summary>Nothing happens while another purchase goes on.</summary>
    public async Task Buy(InAppStaticModel pack)
    {
        var gems = currency.Gems;
        if (await inApps.Purchase(pack, Context, () => Deliver(pack)) is not { } answer)
        {
            return;
        }

        if (!answer.IsOk)
        {
            Log.Info($"#inapp# Failed to purchase in app {pack.Id}. Error code: {answer.Result}");
            return;
        }

        // A purchase that the server has granted before brings nothing twice.
        if (currency.Gems > gems)
        {
            effects.AddGemsAnimated(currency.Gems - gems);
        }

        Delivered?.Invoke();
        mainMenu.Refresh();
    }

    /// <summary>Hands over what is paid for and was never delivered, because the game has ended too early.</summary>
    public async Task DeliverOpenPurchases()
    {
        foreach (var pack in gameData.InApps.Values.Where(pack => store.IsOpen(pack.Sku)).ToArray())
        {
            await Buy(pack);
        }
    }

    /// <summary>Gems are there already: the server keeps them. Managers are in the save, which can't be written before the prison is played.</summary>
    /// <returns>Whether the player keeps everything.</returns>
    private bool Deliver(InAppStaticModel pack)
    {
        var sold = gameData.Managers.Values.Where(manager => manager.InApp == pack.Id).Select(manager => manager.Id);
        var offered = gameData.Offers.Values.Where(offer => offer.InApp == pack.Id).SelectMany(offer => offer.Managers);
        string[] hired = [.. sold, .. offered];
        Array.ForEach(hired, managers.Hire);
        return hired.Length == 0 || saves.Save();
    }
}
