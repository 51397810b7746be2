using Gatehouse.Framework.Backend.Client;
using Gatehouse.Framework.Data.Models;

namespace Gatehouse.Framework.Metagame.Characters;

/// <summary>Lets the player's characters become others. The game server decides, so nothing changes here before it has answered.</summary>
public sealed class CharacterSystem(
    CharacterWarehouse characters, PlayerWarehouse players, UserController user, ServerTimeController serverTime, WebCallJsonEngine server)
{
    /// <returns>The server's answer.</returns>
    public async Task<CallCharacterEvolve> Evolve(string id)
    {
        var call = await server.Send(new CallCharacterEvolve { Time = serverTime.GetServerTimestamp(), Id = id }, server);
        if (call.IsOk && characters.Find(id) is { Template: var former })
        {
            foreach (var (resource, amount) in former.GetEvolutionPrice())
            {
                user.SpendResource(resource, amount);
            }

            characters.Renew(id);
            players.ResolveAllReferences();
        }

        return call;
    }
}
