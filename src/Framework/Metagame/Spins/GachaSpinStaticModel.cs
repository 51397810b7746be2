/*
 * Carries the data of one spin offer and no logic; its values are fixed once it is built, and one
 * that isn't given stays empty, 0, false or the earliest date.
 */
namespace Gatehouse.Framework.Metagame.Spins;

/// <summary>An offer to draw prizes while its dates last.</summary>
public record GachaSpinStaticModel
{
    public string id { get; init; } = "";

    public bool active { get; init; }

    public bool show_timer { get; init; }

    public string store_location { get; init; } = "";

    public bool store_highlighted { get; init; }

    public DateTime start_date { get; init; }

    public DateTime end_date { get; init; }

    public int free_every_minutes { get; init; }

    public string gacha { get; init; } = "";

    public string resource { get; init; } = "";

    public int amount { get; init; }
}
