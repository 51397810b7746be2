using Gatehouse.Engine.Interface;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Tweens;

namespace Gatehouse.Framework.Presentation.Menus;

/// <summary>Fades its part a little out and in for as long as it is shown: the game still works on something, or waits for the player.</summary>
public sealed class Pulse : Component
{
    private const float Faintest = 0.4f;
    private const float Duration = 0.8f;

    private Sequence? _fades;

    protected override void OnActivate()
    {
        var group = Object.Get<AlphaGroup>() ?? throw new InvalidOperationException($"{Object.Path} needs an AlphaGroup");
        _fades = new Sequence().For(this).Append(group.FadeTo(Faintest, Duration)).Append(group.FadeTo(1, Duration)).Repeat();
    }

    /// <summary>Leaves nothing half faded: each round of the next time would begin there.</summary>
    protected override void OnDeactivate() => _fades?.Complete();
}
