using Gatehouse.Framework.Foundation.Messages;

namespace Gatehouse.Prison.Levels;

/// <summary>The player leaves one prison for another.</summary>
public readonly record struct PrisonLevelTravelStartedEvent(PrisonLevelController PrisonLevel, PrisonLevelController? StartLevel) : IMessageBusEvent;
