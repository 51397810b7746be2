using Gatehouse.Framework.Backend.Clock;

namespace Gatehouse.Framework.Data.Saves;

public sealed class SaveTimeReaderCore(ServerTimeController serverTime) : ISaveTimeReader
{
    public int GetCurrentTimestamp() => serverTime.GetServerTimestamp();
}
