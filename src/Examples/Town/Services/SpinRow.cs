/*
 * Offers a button for each spin in the game data, and shows how much the player has of the
 * resources they cost. The buttons are built once with the row, while State reads the amounts anew
 * at each call.
 */
using Gatehouse.Framework.Data.Models;
using Gatehouse.Framework.Foundation;
using Gatehouse.Framework.Metagame.Prizes;

namespace Gatehouse.Examples.Town.Services;

/// <summary>Draws prizes for a price.</summary>
public sealed class SpinRow(GachaSpinSystem spins, UserController user, GameStaticModel gameData) : ServiceRow
{
    public override string Title => "Wheel of fortune";

    public override string Icon => "icon_star";

    /// <summary>
    /// Distinct lists a resource once, even if several spins cost it.
    /// </summary>
    public override string State => string.Join(", ", gameData.Spins.Values.Select(spin => spin.Resource).Distinct()
        .Select(resource => $"{user.GetResourceAmount(resource)} {resource}"));

    public override IReadOnlyList<ServiceButton> Buttons { get; } =
    [
        .. gameData.Spins.Values.Select(spin => new ServiceButton($"Spin for {spin.Amount} {spin.Resource}", async () =>
        {
            var code = (await spins.LaunchSpin(spin.Id)).Code;
            return Outcome(code, ErrorCodes.None, code == ErrorCodes.SpinNotEnoughResources ? $"It takes {spin.Amount} {spin.Resource}" : "");
        })),
    ];
}
