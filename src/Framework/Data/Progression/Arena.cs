using Gatehouse.Framework.Foundation.Models;

namespace Gatehouse.Framework.Data.Progression;

public sealed class Arena(ArenaStaticModel template) : IModel
{
    public ArenaStaticModel Template { get; } = template;

    public string Id
    {
        get => Template.id;
        set => Template.id = value;
    }

    public int MinElo => Template.min_elo;

    public int MaxElo => Template.max_elo;

    public string GachaOnWinId => Template.gacha_on_win;
}
