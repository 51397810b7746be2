using Gatehouse.Framework.Foundation.Messages;

namespace Gatehouse.Prison.Menus.Zones;

/// <summary>The tab of a piece has taken on the look of the chosen one.</summary>
public readonly record struct ZoneButtonSelected(string ButtonName) : IMessageBusEvent;

/// <summary>The player wants a new piece. If he could pay it, it stands already.</summary>
public readonly record struct ZoneBuildButtonClicked(string ButtonName) : IMessageBusEvent;
