using Gatehouse.Engine.Waiting;
using Gatehouse.Framework.Backend.Accounts;
using Gatehouse.Framework.Backend.Client;
using Gatehouse.Framework.Data.Models;
using Gatehouse.Framework.Foundation.Messages;
using Gatehouse.Framework.Metagame.Buildings;

namespace Gatehouse.Framework.Metagame;

/// <summary>What a player is and can do as soon as there are prices and characters.</summary>
public sealed class PlayerSystem(
    BuildingSystem buildings,
    GameDynamicModel player,
    UserModel userModel,
    UserController user,
    CallUserController calls,
    WebCallJsonEngine server,
    MessageBusController messageBus)
{
    /// <summary>Exchanges at once, and tells the server. It takes more of the premium resource than the price: the last piece stays.</summary>
    /// <returns>Whether the player can pay it.</returns>
    public bool ConvertResourcesFromPremium(string premiumResource, string resourceName, int amount)
    {
        var price = buildings.GetPremiumForResource(resourceName, amount);
        if (amount <= 0 || price < 0 || price >= user.GetResourceAmount(premiumResource))
        {
            return false;
        }

        Tell(resourceName, amount).Forget();
        user.SpendResource(premiumResource, price);
        user.AddResourceAmount(resourceName, amount);
        return true;
    }

    /// <returns>-1 before there is a main character.</returns>
    public int GetUserCurrentLevel() => player.Characters.Values
        .FirstOrDefault(character => character.Id == $"{GameDynamicModel.MainPlayerId}-{userModel.IdUser}")?.Level.Value ?? -1;

    private async Task Tell(string resource, int amount)
    {
        if (!(await calls.ConvertResource(resource, amount, server)).IsOk)
        {
            messageBus.Notify(new SyncErrorEvent(0));
        }
    }
}
