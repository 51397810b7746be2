using System.Numerics;
using Gatehouse.Engine;
using Gatehouse.Engine.Drawing.Animation;
using Gatehouse.Engine.Scenes;

namespace Gatehouse.Examples.Drawing;

/// <summary>Leads its object round and round along points, with a pause at each.</summary>
public sealed class Stroll : Component, IUpdated
{
    /// <summary>Metres per second at which the legs of the clip "walk" fit the ground.</summary>
    internal const float WalkingClipSpeed = 3f;

    private const float TurnsPerSecond = 6f;

    private Animator? _animator;
    private int _next;
    private float _pause;

    /// <summary>The way, beside the place where the object starts.</summary>
    [Field]
    public Vector3[] Points { get; set; } = [];

    /// <summary>Metres a second.</summary>
    [Field]
    public float Speed { get; set; } = 1.4f;

    /// <summary>Seconds at each point.</summary>
    [Field]
    public float Pause { get; set; }

    /// <summary>Looks ahead on its way.</summary>
    [Field]
    public bool Turns { get; set; } = true;

    /// <summary>Begins anew at its start instead of walking back there.</summary>
    [Field]
    public bool Jumps { get; set; }

    /// <summary>Seconds before the first step.</summary>
    [Field]
    public float Delay { get; set; }

    public void Update(float seconds)
    {
        if ((_pause -= seconds) > 0 || Points.Length == 0)
        {
            return;
        }

        _animator?.SetBool("isMoving", true);
        var target = Points[_next];
        var way = target - Object.Position;
        var distance = way.Length();
        var step = Speed * seconds;
        if (distance <= step)
        {
            Object.Position = target;
            _next = (_next + 1) % Points.Length;
            if (Jumps && _next == Points.Length - 1)
            {
                (Object.Position, _next) = (Points[^1], 0);
            }

            if (Pause > 0)
            {
                _pause = Pause;
                _animator?.SetBool("isMoving", false);
            }

            return;
        }

        Object.Position += way * (step / distance);
        if (Turns)
        {
            Object.Rotation = Quaternion.Slerp(Object.Rotation, Angles.Look(way), Math.Min(1, TurnsPerSecond * seconds));
        }
    }

    protected override void OnStart()
    {
        _animator = Object.Get<Animator>();
        _animator?.Speed = Speed / WalkingClipSpeed;
        _pause = Delay;
        Points = [.. Points, Object.Position];
    }
}
