/*
 * Lets remote saves be timed by the server's clock.
 */
using Gatehouse.Framework.Backend.Client;

namespace Gatehouse.Framework.Data.Saves;

public sealed class SaveTimeReaderCore(ServerTimeController serverTime) : ISaveTimeReader
{
    public int GetCurrentTimestamp() => serverTime.GetServerTimestamp();
}
