namespace Gatehouse.Framework.Monetisation.Store;

/// <summary>How a purchase has ended, or that it goes on.</summary>
public enum PurchaseResult
{
    Error,
    InProcess,
    Success,

    /// <summary>The player has changed his mind, or could not pay.</summary>
    Cancel,

    /// <summary>There is no store on this device.</summary>
    PurchasingUnavailable,
}
