using Gatehouse.Engine;
using Gatehouse.Framework.Foundation.Formatting;

namespace Gatehouse.Framework.Foundation;

/// <summary>Makes ids for records that this device creates before the game server knows them.</summary>
public sealed class RandomIdGenerator(IClock clock, Chance chance)
{
    public string GenerateNewId() => $"ID{clock.UtcNow.ToTimestamp()}-{chance.Next(100_000, int.MaxValue)}";
}
