using Gatehouse.Framework.Backend.Accounts;
using Gatehouse.Framework.Data.Models;
using Gatehouse.Framework.Metagame;
using Gatehouse.Framework.Metagame.Buildings;

namespace Gatehouse.Examples.Town.Services;

/// <summary>Turns gems into whatever else the player needs.</summary>
public sealed class ExchangeRow(PlayerSystem player, BuildingSystem buildings, UserController user, GameStaticModel gameData) : ServiceRow
{
    private const int Amount = 100;

    private string Premium => gameData.GetPremiumResourceId() ?? "";

    public override string Title => "Exchange";

    public override string Icon => "icon_gem";

    public override string State => $"{user.GetResourceAmount(Premium)} {Premium}";

    public override IReadOnlyList<ServiceButton> Buttons { get; } =
    [
        .. gameData.Resources.Values.Where(resource => resource.IsPrimary).Select(resource => new ServiceButton(
            $"Get {Amount} {resource.Id}",
            () => player.ConvertResourcesFromPremium(gameData.GetPremiumResourceId()!, resource.Id, Amount)
                ? $"You have {user.GetResourceAmount(resource.Id)} {resource.Id}"
                : $"It takes more than {buildings.GetPremiumForResource(resource.Id, Amount)} gems")),
    ];
}
