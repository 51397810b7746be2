namespace Gatehouse.Framework.Data.Json;

/// <summary>An ordered list of values whose kinds only its reader knows.</summary>
public sealed class DynamicArray(params object?[] values)
{
    public int Length => values.Length;

    public object? this[int index] => values[index];
}
