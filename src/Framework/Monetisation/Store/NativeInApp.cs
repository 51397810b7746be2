namespace Gatehouse.Framework.Monetisation.Store;

/// <summary>Something that the store sells, in the store's own words.</summary>
public sealed record NativeInApp
{
    public string Sku { get; init; } = "";

    /// <summary>The key of its text, or the text itself.</summary>
    public string Title { get; init; } = "";

    /// <summary>As the store writes it.</summary>
    public string Price { get; init; } = "";

    public string CurrencyCode { get; init; } = "";

    public float PriceValue { get; init; }

    /// <summary>How long one payment lasts. Nothing: it is no subscription.</summary>
    public int SubscriptionDays { get; init; }
}

/// <summary>All that the practice shop sells.</summary>
public sealed class StoreCatalogue : List<NativeInApp>;
