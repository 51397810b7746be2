namespace Gatehouse.Framework.Monetisation.Store;

/// <summary>The platform's shop, where the player pays.</summary>
public interface IStore
{
    /// <returns>What is sold.</returns>
    /// <exception cref="StoreException">There is no shop.</exception>
    Task<IReadOnlyCollection<NativeInApp>> Connect();

    /// <summary>Lets the player pay. What he has paid for, and nobody has confirmed, comes again and costs nothing.</summary>
    /// <returns>The receipt.</returns>
    /// <exception cref="StoreException">He has not paid.</exception>
    Task<string> Buy(string sku);

    /// <summary>What the store knows of each subscription that it sells, by its own ids.</summary>
    IReadOnlyDictionary<string, NativeSubscription> Subscriptions { get; }

    /// <summary>Whether something is paid for and not confirmed.</summary>
    bool IsOpen(string sku);

    /// <summary>The player has what he has paid for. The next time, he pays anew.</summary>
    void Confirm(string sku);
}

/// <summary>The names are part of what is reported.</summary>
public enum StoreFailure
{
    Unknown,
    PurchasingUnavailable,
    NoProductsAvailable,
    AppNotKnown,
    ProductUnavailable,
    UserCancelled,
    PaymentDeclined,
}

public sealed class StoreException(StoreFailure failure) : Exception($"{failure}")
{
    public StoreFailure Failure => failure;
}
