using Gatehouse.Framework.Foundation;
using Gatehouse.Framework.Foundation.Messages;

namespace Gatehouse.Framework.Backend.Client;

/// <summary>A request was granted. Its caller hears of it right after.</summary>
public readonly record struct OnCallBaseOk(CallBase CallObject) : IMessageBusEvent;

/// <summary>The server refused a request because the account is in use on another device.</summary>
public readonly record struct OnCallAnotherDeviceError(CallBase CallObject) : IMessageBusEvent;

public readonly record struct CallStartedEvent(CallBase Call) : IMessageBusEvent;

/// <summary>The server has answered, and not with an error.</summary>
public readonly record struct CallSuccessEvent(CallBase Call, string Reply) : IMessageBusEvent;

/// <summary>The server could not be reached, made no sense or refused.</summary>
public readonly record struct CallServerErrorEvent(CallBase Call, int ErrorCode, string Reply) : IMessageBusEvent
{
    public string ErrorId => $"{ErrorCode}";
}

/// <summary>This program failed to send a request or to make use of the reply.</summary>
public readonly record struct CallClientErrorEvent(Exception Exception, CallBase Call, string Reply) : IMessageBusEvent;

/// <summary>Somebody between this program and the server has answered with a page.</summary>
public readonly record struct CallProxyErrorEvent(CallBase Call) : IMessageBusEvent
{
    public string ErrorId => "PROXY_ERROR";

    public int ErrorCode => ErrorCodes.ConnectionError;

    public string Reply => "Your ISP or proxy is blocking the connection to the game servers.";
}
