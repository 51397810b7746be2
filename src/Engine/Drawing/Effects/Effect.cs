using System.Numerics;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Wiring;

namespace Gatehouse.Engine.Drawing.Effects;

/// <summary>Plays an effect of content/effects from the moment when its object is switched on.</summary>
public sealed class Effect : Component, IUpdated
{
    private EffectLibrary _library = null!;
    private Chance _chance = null!;
    private EffectPainter? _painter;
    private IReadOnlyList<ParticleSource> _sources = [];
    private Particle[] _particles = [];
    private float[] _owed = [];

    [Field]
    public string Name { get; set; } = "";

    /// <summary>Switches its object off when the last particle is gone.</summary>
    [Field]
    public bool EndsItself { get; set; }

    public bool IsPlaying => Count > 0 || _sources.Any(source => source.IsStream);

    internal ReadOnlySpan<Particle> Particles => _particles.AsSpan(0, Count);

    internal int Count { get; private set; }

    public void Update(float seconds)
    {
        Move(seconds);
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

        if (EndsItself && !IsPlaying)
        {
            Object.Active = false;
        }
    }

    protected override void OnActivate()
    {
        _sources = _library.Find(Name) ?? [];
        _owed = new float[_sources.Count];
        Array.Resize(ref _particles, Math.Max(_particles.Length, _sources.Sum(source => source.Most)));
        Count = 0;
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
    private void Use(EffectLibrary library, Chance chance) => (_library, _chance) = (library, chance);

    // Only a host with a window has one.
    [Inject(Optional = true)]
    private void Use(EffectPainter? painter) => _painter = painter;

    private void Move(float seconds)
    {
        for (var i = 0; i < Count;)
        {
            ref var particle = ref _particles[i];
            particle.Age += seconds;
            if (particle.Age >= particle.Source.Life)
            {
                particle = _particles[--Count];
                continue;
            }

            particle.Speed.Y -= particle.Source.Fall * seconds;
            particle.Speed *= MathF.Exp(-particle.Source.Drag * seconds);
            particle.Place += particle.Speed * seconds;
            i++;
        }
    }

    private void Add(ParticleSource source, int number = -1)
    {
        if (Count == _particles.Length)
        {
            return;
        }

        // A burst spreads evenly around, a stream at random.
        var angle = (number < 0 ? _chance.Between(0, 1) : (number + _chance.Between(0, 0.5f)) / source.Count) * MathF.Tau;
        var away = new Vector3(MathF.Cos(angle), 0, MathF.Sin(angle));
        var start = source.Place + (away * (source.Ring + (source.Within * MathF.Sqrt(_chance.Between(0, 1)))));
        var world = Object.World;
        _particles[Count++] = new Particle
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
