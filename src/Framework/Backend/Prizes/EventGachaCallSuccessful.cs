using Gatehouse.Framework.Foundation.Messages;

namespace Gatehouse.Framework.Backend.Prizes;

/// <summary>The server has granted prizes.</summary>
public readonly record struct EventGachaCallSuccessful(GachaPrizesModel[] Prizes) : IMessageBusEvent;
