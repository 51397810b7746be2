using Autofac;
using Gatehouse.Engine.Scenes;
using Gatehouse.Framework.Foundation;

namespace Gatehouse.Prison.Menus.Widgets;

/// <summary>The rows of a list: as many copies of its first one as there are things to show.</summary>
public sealed class Rows<T>(T first, ILifetimeScope container)
    where T : Component
{
    // The first row changes with what it shows, and a later one would take over its colours.
    private readonly InternalPool<T> _pool = new(Templates.Copy(first.Object).Get<T>()!, first.Object.Parent!, 1, container);
    private readonly List<T> _rows = [];

    /// <summary>Shows a row for each thing, and no others.</summary>
    /// <returns>These rows, in the order of the things.</returns>
    public T[] Show<TThing>(IReadOnlyCollection<TThing> things, Action<T, TThing> fill)
    {
        while (_rows.Count < things.Count)
        {
            _rows.Add(_pool.Spawn());
        }

        for (var i = 0; i < _rows.Count; i++)
        {
            _rows[i].Object.Active = i < things.Count;
        }

        T[] shown = [.. _rows.Take(things.Count)];
        foreach (var (row, thing) in shown.Zip(things))
        {
            fill(row, thing);
        }

        return shown;
    }
}
