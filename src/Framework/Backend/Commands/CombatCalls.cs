/*
 * Asks for fresh combat log data; the player's id and the server time are added at injection, so
 * the time is that of wiring, not of sending.
 */
using Gatehouse.Engine.Wiring;
using Gatehouse.Framework.Backend.Accounts;
using Gatehouse.Framework.Backend.Client;

namespace Gatehouse.Framework.Backend.Commands;

public sealed class CallRefreshCombatLog() : CallBase("CombatLog/RefreshData")
{
    [Inject]
    private void AddPlayer(UserModel player, ServerTimeController serverTime)
    {
        AddParameter("id_user", player.IdUser);
        AddParameter("time", serverTime.GetServerTimestamp());
    }
}
