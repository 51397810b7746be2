using Gatehouse.Engine.Logging;

namespace Gatehouse.Engine.Scenes;

/// <summary>The active components of all scenes: owes them their start hook and their call in every frame.</summary>
public sealed class RunningComponents
{
    private readonly IClock _clock;
    private readonly List<Component> _toStart = [];
    private readonly List<(Component Component, IUpdated Update)> _updated = [];
    private readonly HashSet<Component> _listed = new(ReferenceEqualityComparer.Instance);
    private readonly Predicate<(Component Component, IUpdated Update)> _dropInactive;
    private bool _someAreOff;

    public RunningComponents(IClock clock)
    {
        _clock = clock;
        _dropInactive = entry => !entry.Component.IsActive && _listed.Remove(entry.Component);
    }

    internal void Add(Component component)
    {
        if (component.StartIsDue)
        {
            _toStart.Add(component);
        }

        if (component is IUpdated { IsLeftToOthers: false } updated && _listed.Add(component))
        {
            _updated.Add((component, updated));
        }
    }

    internal void StartNew()
    {
        // A start hook may bring new components, which start in the same frame.
        for (var i = 0; i < _toStart.Count; i++)
        {
            if (_toStart[i] is { StartIsDue: true, IsActive: true } component)
            {
                component.Start();
            }
        }

        _toStart.Clear();
    }

    internal void Update(float seconds)
    {
        var (count, now) = (_updated.Count, _clock.Time);
        for (var i = 0; i < count; i++)
        {
            var (component, updated) = _updated[i];
            if (!component.IsActive)
            {
                _someAreOff = true;
            }
            else if (component.NextTurn <= now && !component.StartIsDue)
            {
                Update(component, updated, seconds);
            }
        }
    }

    internal void DropInactive()
    {
        if (_someAreOff)
        {
            _someAreOff = false;
            _updated.RemoveAll(_dropInactive);
        }
    }

    // Beside the loop, which passes over many who wait, and would be slower with a handler in it.
    private static void Update(Component component, IUpdated updated, float seconds)
    {
        try
        {
            updated.Update(seconds);
        }
        catch (Exception error)
        {
            Log.Exception(error, $"{component.GetType().Name} on {component.Object.Path}");
        }
    }
}
