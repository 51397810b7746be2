using Gatehouse.Framework.Foundation.Messages;

namespace Gatehouse.Prison.Money;

/// <summary>There is another amount of money. What was added or spent is positive, a loss negative.</summary>
public readonly record struct MoneyChangedEvent(double Money, double Delta) : IMessageBusEvent;

/// <summary>There is another number of gems. What was added or spent is positive.</summary>
public readonly record struct GemsChangedEvent(int Gems, int Delta) : IMessageBusEvent;
