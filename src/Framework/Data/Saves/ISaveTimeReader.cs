/*
 * Supplies the clock by which SaveController spaces its remote saves.
 */
namespace Gatehouse.Framework.Data.Saves;

public interface ISaveTimeReader
{
    /// <summary>In seconds.</summary>
    int GetCurrentTimestamp();
}
