/*
 * Builds the request behind CombatLogSystem.RefreshData. The player's id and the server's time
 * come in by injection, so the sender sets nothing itself.
 */
using Gatehouse.Engine.Wiring;
using Gatehouse.Framework.Backend.Client;
using Gatehouse.Framework.Data.Models;

namespace Gatehouse.Framework.Metagame.Combats;

public sealed class CallRefreshCombatLog() : CallBase("CombatLog/RefreshData")
{
    [Inject]
    private void AddPlayer(UserModel player, ServerTimeController serverTime)
    {
        AddParameter("id_user", player.IdUser);
        AddParameter("time", serverTime.GetServerTimestamp());
    }
}
