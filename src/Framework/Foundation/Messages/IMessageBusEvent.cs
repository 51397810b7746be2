namespace Gatehouse.Framework.Foundation.Messages;

/// <summary>Marks what can be posted on a bus. Events are small: a <c>readonly record struct</c> is posted without allocation.</summary>
public interface IMessageBusEvent;
