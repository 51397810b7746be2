using Gatehouse.Framework.Data.Models;
using Gatehouse.Framework.Data.Store;

namespace Gatehouse.Framework.Analytics;

/// <summary>A purchase with real money. The price is in units of the store's currency.</summary>
public sealed record BusinessEvent(
    string ItemType,
    string ItemId,
    float Price,
    string PriceString,
    string Currency,
    string Screen,
    string? Receipt,
    string? Signature) : IEvent;

/// <summary>A purchase with real money that the player has begun.</summary>
public sealed record CheckoutInitiatedEvent(string ItemType, string ItemId, float Price, string Currency) : IEvent
{
    public bool IsPaymentInfoAvailable => true;
}

/// <summary>A resource of the server's account that was gained or spent, and on what.</summary>
public sealed record ResourceEvent(
    ResourceEvent.EType OperationType,
    string ItemType,
    string ItemId,
    int ResourceAmount,
    string ResourceType) : IEvent
{
    /// <summary>Something is gone that can be had for real money. Sales also report the empty places of a pack.</summary>
    public bool IsPremiumSpent(GameStaticModel gameData) =>
        ResourceType is not ("" or InAppStaticModel.NoResource)
        && gameData.Resources.Find(ResourceType) is { Premium: true } && OperationType == EType.Substraction;

    public enum EType
    {
        Addition,
        Substraction,
    }
}
