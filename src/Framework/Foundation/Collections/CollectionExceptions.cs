/*
 * Separate types for a refused duplicate and a failed lookup; both derive straight from Exception,
 * so catching ArgumentException misses them.
 */
namespace Gatehouse.Framework.Foundation.Collections;

public sealed class DuplicateItemException(string message) : Exception(message);

public sealed class ItemNotFoundException(string message) : Exception(message);
