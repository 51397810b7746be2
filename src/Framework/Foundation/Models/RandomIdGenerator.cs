using Gatehouse.Engine.Hosts;
using Gatehouse.Framework.Foundation.Formatting;

namespace Gatehouse.Framework.Foundation.Models;

/// <summary>Makes ids for records that this device creates before the game server knows them.</summary>
public sealed class RandomIdGenerator(IClock clock)
{
    public string GenerateNewId() => $"ID{clock.UtcNow.ToTimestamp()}-{Random.Shared.Next(100_000, int.MaxValue)}";
}
