using System.Numerics;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Wiring;

namespace Gatehouse.Engine.Drawing.Effects;

/// <summary>Plays an effect of content/effects from the moment when its object is switched on.</summary>
/// <remarks>Its particles move only when somebody looks at them.</remarks>
public sealed class Effect : Component, IUpdated
{
    // Whoever looks again after a while sees what he would have seen, a little less exactly.
    private const double LongestStep = 0.05;

    private EffectLibrary _library = null!;
    private Chance _chance = null!;
    private IClock _clock = null!;
    private EffectPainter? _painter;
    private IReadOnlyList<ParticleSource> _sources = [];
    private Particle[] _particles = [];
    private float[] _owed = [];
    private int _count;
    private double _time;
    private double _longestLife;

    [Field]
    public string Name { get; set; } = "";

    /// <summary>Switches its object off when the last particle is gone.</summary>
    [Field]
    public bool EndsItself { get; set; }

    public bool IsPlaying => IsActive && _clock.Time < NextTurn;

    /// <summary>Where they are now.</summary>
    internal ReadOnlySpan<Particle> Particles
    {
        get
        {
            var now = _clock.Time;
            if (now - _time > _longestLife)
            {
                (_count, _time) = (0, now - _longestLife);
            }

            while (_time < now)
            {
                var step = Math.Min(now - _time, LongestStep);
                _time += step;
                Move((float)step);
                Stream((float)step);
            }

            return _particles.AsSpan(0, _count);
        }
    }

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
        _sources = _library.Find(Name) ?? [];
        _owed = new float[_sources.Count];
        Array.Resize(ref _particles, Math.Max(_particles.Length, _sources.Sum(source => source.Most)));
        (_count, _time) = (0, _clock.Time);
        _longestLife = _sources.Select(source => source.Life).DefaultIfEmpty().Max();
        NextTurn = _sources.Any(source => source.IsStream) ? double.PositiveInfinity : _time + _longestLife;
        foreach (var source in _sources.Where(source => !source.IsStream))
        {
            for (var i = 0; i < source.Count; i++)
            {
                Add(source, i);
            }
        }

        _painter?.Add(this);
    }

    protected override void OnDeactivate() => _painter?.Remove(this);

    [Inject]
    private void Use(EffectLibrary library, Chance chance, IClock clock) => (_library, _chance, _clock) = (library, chance, clock);

    // Only a host with a window has one.
    [Inject(Optional = true)]
    private void Use(EffectPainter? painter) => _painter = painter;

    private void Move(float seconds)
    {
        for (var i = 0; i < _count;)
        {
            ref var particle = ref _particles[i];
            particle.Age += seconds;
            if (particle.Age >= particle.Source.Life)
            {
                particle = _particles[--_count];
                continue;
            }

            particle.Speed.Y -= particle.Source.Fall * seconds;
            particle.Speed *= MathF.Exp(-particle.Source.Drag * seconds);
            particle.Place += particle.Speed * seconds;
            i++;
        }
    }

    private void Stream(float seconds)
    {
        for (var i = 0; i < _sources.Count; i++)
        {
            if (_sources[i].IsStream)
            {
                _owed[i] += _sources[i].Count * seconds;
                for (; _owed[i] >= 1f; _owed[i]--)
                {
                    Add(_sources[i]);
                }
            }
        }
    }

    private void Add(ParticleSource source, int number = -1)
    {
        if (_count == _particles.Length)
        {
            return;
        }

        // A burst spreads evenly around, a stream at random.
        var angle = (number < 0 ? _chance.Between(0, 1) : (number + _chance.Between(0, 0.5f)) / source.Count) * MathF.Tau;
        var away = new Vector3(MathF.Cos(angle), 0, MathF.Sin(angle));
        var start = source.Place + (away * (source.Ring + (source.Within * MathF.Sqrt(_chance.Between(0, 1)))));
        var world = Object.World;
        _particles[_count++] = new Particle
        {
            Source = source,
            Place = Vector3.Transform(start, world),
            Speed = Vector3.TransformNormal((away * source.Out) + new Vector3(0, source.Up, 0), world) * Vary(),
            Size = source.Size * Vary(),
            Turn = _chance.Between(0, MathF.Tau),
            Color = _chance.Pick(source.Colors),
        };
    }

    private float Vary() => _chance.Between(0.75f, 1.25f);
}

/// <summary>One shape in flight.</summary>
internal struct Particle
{
    public ParticleSource Source;
    public Vector3 Place;
    public Vector3 Speed;
    public float Size;
    public float Turn;
    public float Age;
    public Color Color;
}
