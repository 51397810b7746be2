namespace Gatehouse.Engine.Drawing.Effects;

/// <summary>All that effects have thrown up and that still flies.</summary>
public sealed class ParticleClouds
{
    private readonly List<ParticleCloud> _flying = [];

    /// <summary>The latest last.</summary>
    public IReadOnlyList<ParticleCloud> Flying
    {
        get
        {
            RemoveOver();
            return _flying;
        }
    }

    internal void Add(ParticleCloud cloud)
    {
        // Without a window, nobody asks what flies.
        RemoveOver();
        _flying.Add(cloud);
    }

    private void RemoveOver() => _flying.RemoveAll(static cloud => cloud.IsOver);
}
