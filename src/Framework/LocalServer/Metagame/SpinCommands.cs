/*
 * Answers the launch of a spin in a fixed order: find the spin, check it, draw, pay, grant, keep.
 * A refusal on the way ends the command before Keep, so the records never take in a half-done
 * spin.
 */
using Gatehouse.Engine;
using Gatehouse.Framework.Data.Prizes;
using Gatehouse.Framework.Foundation;
using Gatehouse.Framework.LocalServer.Commands;
using Newtonsoft.Json.Linq;

namespace Gatehouse.Framework.LocalServer.Metagame;

/// <summary>Takes the price of a spin, and draws.</summary>
internal sealed class SpinCommands(ServerRecords records, GameDataFile gameData, PrizeService prizes, IClock clock) : ICommandFamily
{
    public IEnumerable<(string Path, Func<ServerRequest, JObject> Answer)> Commands => [("Spin/Launch", Launch)];

    private JObject Launch(ServerRequest request)
    {
        var account = request.Account;
        var spin = gameData.Read<GachaSpinStaticModel>("spins").GetValueOrDefault(request.Text("spin")) ?? throw new RefusalException(ErrorCodes.SpinNotFound);
        var code = spin.CheckLaunch(clock.UtcNow, account.Resources.GetValueOrDefault(spin.Resource));
        if (code != ErrorCodes.None)
        {
            throw new RefusalException(code);
        }

        var drawn = prizes.Draw(spin.Gacha);
        // The price goes first, so a prize in the same resource can't help to pay for the spin
        // that won it.
        account = prizes.Grant(account.Pay(spin.Resource, spin.Amount, ErrorCodes.SpinNotEnoughResources), drawn);
        records.Keep(account);
        return PrizeService.Answer(account, drawn);
    }
}
