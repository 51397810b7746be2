using System.Numerics;

namespace Gatehouse.Engine.Drawing.Effects;

/// <summary>What an effect throws up between being switched on and off. All of it flies to its end, wherever the effect is or plays by then.</summary>
/// <remarks>The particles move only when somebody looks at them.</remarks>
public sealed class ParticleCloud
{
    // Whoever looks again after a while sees what he would have seen, a little less exactly.
    private const double LongestStep = 0.05;

    private readonly Effect _effect;
    private readonly IReadOnlyList<ParticleSource> _sources;
    private readonly Chance _chance;
    private readonly IClock _clock;
    private readonly Particle[] _particles;
    private readonly float[] _owed;
    private int _count;
    private double _time;
    private double _end = double.PositiveInfinity;
    private Matrix4x4 _lastWorld;

    internal ParticleCloud(Effect effect, IReadOnlyList<ParticleSource> sources, Chance chance, IClock clock)
    {
        (_effect, _sources, _chance, _clock, _time) = (effect, sources, chance, clock, clock.Time);
        _particles = new Particle[sources.Sum(static source => source.Most)];
        _owed = new float[sources.Count];
        LongestLife = sources.Select(static source => source.Life).DefaultIfEmpty().Max();
        foreach (var source in sources.Where(static source => !source.IsStream))
        {
            for (var i = 0; i < source.Count; i++)
            {
                Add(source, i);
            }
        }
    }

    /// <summary>Where they are now.</summary>
    public ReadOnlySpan<Particle> Particles
    {
        get
        {
            var now = _clock.Time;
            if (now - _time > LongestLife)
            {
                (_count, _time) = (0, now - LongestLife);
            }

            while (_time < now)
            {
                var step = Math.Min(now - _time, LongestStep);
                _time += step;
                Move((float)step);
                if (_time <= _end)
                {
                    Stream((float)step);
                }
            }

            return _particles.AsSpan(0, _count);
        }
    }

    /// <summary>The place around which they fly.</summary>
    internal Vector3 Place => World.Translation;

    /// <summary>Seconds from the start of a particle to its end, at most.</summary>
    internal float LongestLife { get; }

    /// <summary>The last particle is gone, or the effect with its whole scene.</summary>
    internal bool IsOver => _effect.IsDestroyed || _clock.Time > _end + LongestLife;

    private Matrix4x4 World => double.IsFinite(_end) ? _lastWorld : _effect.Object.World;

    /// <summary>Nothing more is thrown up from now on.</summary>
    internal void End() => (_lastWorld, _end) = (World, _clock.Time);

    private void Move(float seconds)
    {
        var count = 0;
        foreach (ref var particle in _particles.AsSpan(0, _count))
        {
            particle.Age += seconds;
            if (particle.Age < particle.Source.Life)
            {
                particle.Speed -= Vector3.UnitY * particle.Source.Fall * seconds;
                particle.Speed *= MathF.Exp(-particle.Source.Drag * seconds);
                particle.Place += particle.Speed * seconds;
                _particles[count++] = particle;
            }
        }

        _count = count;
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
        var world = World;
        _particles[_count++] = new Particle
        {
            Source = source,
            Place = Vector3.Transform(start, world),
            Speed = Vector3.TransformNormal((away * source.Out) + new Vector3(0, source.Up, 0), world) * Vary(),
            Size = source.Size * Vary() * Vector3.TransformNormal(Vector3.UnitY, world).Length(),
            Turn = _chance.Between(0, MathF.Tau),
            Color = _chance.Pick(source.Colors),
        };
    }

    private float Vary() => _chance.Between(0.75f, 1.25f);
}

/// <summary>One shape in flight.</summary>
public record struct Particle
{
    public ParticleSource Source { get; init; }

    public Vector3 Place { get; set; }

    public Vector3 Speed { get; set; }

    public float Size { get; init; }

    public float Turn { get; init; }

    public float Age { get; set; }

    public Color Color { get; init; }
}
