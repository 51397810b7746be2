using System.Numerics;
using Gatehouse.Engine;
using Gatehouse.Engine.Drawing.Animation;
using Gatehouse.Engine.Drawing.Models;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Wiring;
using Gatehouse.Examples.Drawing;
using Gatehouse.Framework.World.Walk;

namespace Gatehouse.Examples.Walk;

/// <summary>The body of somebody who walks about in the demo, in a colour of his own.</summary>
public sealed class WalkTestUnit : WalkingBody
{
    /// <summary>How much of a person's own colours the chosen one hides.</summary>
    private const byte Covering = 80;

    [Field]
    private readonly float _movementSpeed = 1f;

    [Field]
    private readonly float _rotationSpeed = 90f;

    [Field]
    private readonly Model? _meshRenderer = null;

    [Inject]
    private readonly Chance _chance = null!;

    public override float Speed => _movementSpeed;

    public override float RotationSpeed => _rotationSpeed;

    public void Initialize()
    {
        Position = Vector3.Zero;
        if (Object.Get<Animator>() is { } animator)
        {
            animator.Speed = _movementSpeed / Stroll.WalkingClipSpeed;
        }

        if (_meshRenderer is not null)
        {
            _meshRenderer.Material = new Material("", new Color(AnyShade(), AnyShade(), AnyShade(), Covering));
        }
    }

    private byte AnyShade() => (byte)_chance.Next(0, 256);
}
