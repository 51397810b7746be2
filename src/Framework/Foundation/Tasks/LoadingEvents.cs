using Gatehouse.Framework.Foundation.Messages;

namespace Gatehouse.Framework.Foundation.Tasks;

/// <summary>A set of tasks begins to run, so many seconds after the program's start.</summary>
public readonly record struct LoadingStartEvent(float StartTime) : IMessageBusEvent;

/// <summary>The main scene is being left.</summary>
public readonly record struct ExitSceneEvent : IMessageBusEvent;

/// <summary>Every boot task of a run is complete.</summary>
public readonly record struct LoadingEndEvent(float EndTime, float Delta, string Scene) : IMessageBusEvent;
