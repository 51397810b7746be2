using Gatehouse.Framework.Foundation.Messages;

namespace Gatehouse.Framework.Backend.Client;

/// <summary>A request was granted. Its caller hears of it right after.</summary>
public readonly record struct OnCallBaseOk(CallBase CallObject) : IMessageBusEvent;

/// <summary>The server refused a request because the account is in use on another device.</summary>
public readonly record struct OnCallAnotherDeviceError(CallBase CallObject) : IMessageBusEvent;
