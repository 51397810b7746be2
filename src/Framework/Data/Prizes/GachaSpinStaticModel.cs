using Gatehouse.Framework.Foundation;
using Newtonsoft.Json;
using Newtonsoft.Json.Serialization;

namespace Gatehouse.Framework.Data.Prizes;

/// <summary>An offer to draw prizes while its dates last.</summary>
[JsonObject(NamingStrategyType = typeof(SnakeCaseNamingStrategy))]
public record GachaSpinStaticModel
{
    public string Id { get; init; } = "";

    public bool Active { get; init; }

    public bool ShowTimer { get; init; }

    public string StoreLocation { get; init; } = "";

    public bool StoreHighlighted { get; init; }

    public DateTime StartDate { get; init; }

    public DateTime EndDate { get; init; }

    public int FreeEveryMinutes { get; init; }

    public string Gacha { get; init; } = "";

    public string Resource { get; init; } = "";

    public int Amount { get; init; }

    /// <summary>Its dates include the first moment, and not the last.</summary>
    /// <returns><see cref="ErrorCodes.None"/> for a player who can launch it now, or why he can't.</returns>
    public int CheckLaunch(DateTime now, int funds) =>
        !Active ? ErrorCodes.SpinNotActive
        : now < StartDate || now >= EndDate ? ErrorCodes.SpinInvalidDate
        : funds < Amount ? ErrorCodes.SpinNotEnoughResources
        : ErrorCodes.None;
}
