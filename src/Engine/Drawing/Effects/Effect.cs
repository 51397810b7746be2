using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Wiring;

namespace Gatehouse.Engine.Drawing.Effects;

/// <summary>Plays an effect of content/effects from the moment when its object is switched on. Switched off, it lets the last particles fly to their end.</summary>
public sealed class Effect : Component, IUpdated
{
    [Inject]
    private readonly EffectLibrary _library = null!;

    [Inject]
    private readonly ParticleClouds _clouds = null!;

    [Inject]
    private readonly Chance _chance = null!;

    [Inject]
    private readonly IClock _clock = null!;

    private ParticleCloud? _cloud;

    [Field]
    public string Name { get; set; } = "";

    /// <summary>Switches its object off when the last particle is gone.</summary>
    [Field]
    public bool EndsItself { get; set; }

    public bool IsPlaying => IsActive && _clock.Time < NextTurn;

    /// <summary>The last particle is gone.</summary>
    public void Update(float seconds)
    {
        NextTurn = double.PositiveInfinity;
        if (EndsItself)
        {
            Object.Active = false;
        }
    }

    protected override void OnActivate()
    {
        var sources = _library.Find(Name) ?? [];
        _cloud = new ParticleCloud(this, sources, _chance, _clock);
        _clouds.Add(_cloud);
        NextTurn = sources.Any(static source => source.IsStream) ? double.PositiveInfinity : _clock.Time + _cloud.LongestLife;
    }

    protected override void OnDeactivate() => _cloud?.End();
}
