using Gatehouse.Engine.Drawing.Effects;
using Gatehouse.Engine.Scenes;

namespace Gatehouse.Framework.World;

/// <summary>Plays an effect on demand. Between its plays, the effect's object is switched off.</summary>
public sealed class ParticleBehaviour : Component
{
    /// <summary>The effect, when it is not on the same object.</summary>
    [Field]
    private readonly Effect? _particleSystem = null;

    private Effect? Effect => _particleSystem.OrNone() ?? Object.Get<Effect>();

    /// <summary>Plays from the beginning. Unless the effect goes on for ever, it ends by itself.</summary>
    public void Play()
    {
        var effect = Effect ?? throw new InvalidOperationException($"{Object.Path} has no Effect to play");
        effect.EndsItself = true;
        effect.Object.Active = false;
        effect.Object.Active = true;
    }

    public void Stop()
    {
        if (Effect is { } effect)
        {
            effect.Object.Active = false;
        }
    }

    protected override void OnDeactivate() => Stop();
}
