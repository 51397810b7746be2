/*
 * Marks the stages of a video as messages for the bus; as record structs, two with the same
 * content are equal.
 */
using Gatehouse.Framework.Foundation.Messages;

namespace Gatehouse.Framework.Monetisation.Videos;

public readonly record struct StartedVideo(string Type) : IMessageBusEvent;

public readonly record struct EndedVideo : IMessageBusEvent;

public readonly record struct RewardedVideo : IMessageBusEvent;

public readonly record struct ClosedVideo(string Type) : IMessageBusEvent;

public readonly record struct FailedVideo : IMessageBusEvent;
