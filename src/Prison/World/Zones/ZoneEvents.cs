using Gatehouse.Framework.Foundation.Messages;

namespace Gatehouse.Prison.World.Zones;

/// <summary>Work has begun on some zone.</summary>
public readonly record struct ZoneBuildStarted : IMessageBusEvent;
