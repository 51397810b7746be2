using Gatehouse.Framework.Backend.Client;
using Gatehouse.Framework.Data.Models;
using Gatehouse.Framework.Foundation;

namespace Gatehouse.Framework.Metagame.Prizes;

/// <summary>Lets the player pay for a draw of prizes. The game server takes the price and draws.</summary>
public sealed class GachaSpinSystem(GameStaticModel gameData, UserController user, ServerTimeController serverTime, WebCallJsonEngine server)
{
    public async Task<PrizeAnswer> LaunchSpin(string spinId)
    {
        var code = gameData.Spins.Find(spinId) is { } spin
            ? spin.CheckLaunch(serverTime.GetServerTime(), user.GetResourceAmount(spin.Resource))
            : ErrorCodes.SpinNotFound;
        if (code != ErrorCodes.None)
        {
            return PrizeAnswer.Refuse(code);
        }

        var call = await server.Send(new CallSpinLaunch { Spin = spinId }, server);
        return PrizeAnswer.Of(call, call.Prizes);
    }
}
