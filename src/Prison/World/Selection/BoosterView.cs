using Gatehouse.Engine.Drawing.Animation;
using Gatehouse.Engine.Scenes;

namespace Gatehouse.Prison.World.Selection;

/// <summary>A booster who stands in the prison and can be tapped.</summary>
public sealed class BoosterView : Component
{
    [Field]
    private readonly Animator _animator = null!;

    [Field]
    private readonly SceneObject _particles = null!;

    [Field]
    public string Id { get; set; } = "";

    /// <summary>He waves and shines while he has something for the player.</summary>
    public void ShowClaimable(bool isClaimable)
    {
        _particles.Active = isClaimable;
        _animator.Play(isClaimable ? "vip" : "idle");
    }
}
