using Gatehouse.Framework.Foundation.Messages;

namespace Gatehouse.Framework.Backend.Accounts;

/// <summary>The player is logged in, and the game data is there.</summary>
public readonly record struct LoginOkEvent : IMessageBusEvent;

/// <summary>The game server did not let the player in, or could not be reached.</summary>
public readonly record struct LoginErrorEvent(int Result, int ErrorCode) : IMessageBusEvent;

public readonly record struct EventUserLoaded : IMessageBusEvent;

/// <summary>This device and the game server disagree. Only a restart brings them together.</summary>
public readonly record struct SyncErrorEvent(int ErrorCode) : IMessageBusEvent;
