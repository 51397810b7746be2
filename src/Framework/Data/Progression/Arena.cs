/*
 * Wraps an arena's template as a model whose values read through to it; setting the id changes the
 * template itself.
 */
using Gatehouse.Framework.Foundation;

namespace Gatehouse.Framework.Data.Progression;

public sealed class Arena(ArenaStaticModel template) : IModel
{
    public ArenaStaticModel Template { get; } = template;

    public string Id
    {
        get => Template.Id;
        set => Template.Id = value;
    }

    public int MinElo => Template.MinElo;

    public int MaxElo => Template.MaxElo;

    public string GachaOnWinId => Template.GachaOnWin;
}
