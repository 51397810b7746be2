/*
 * Plays a short particle effect on an object that starts out inactive, and checks that Play wakes
 * the object and that it goes inactive again when the effect is over.
 */
using Gatehouse.Engine.Tests;
using Gatehouse.Framework.World;
using Xunit;

namespace Gatehouse.Framework.Tests.World;

public sealed class ParticleBehaviourTests : IDisposable
{
    private readonly TestHost _test = new();

    public void Dispose() => _test.Dispose();

    [Fact]
    public void An_effect_plays_on_demand_and_leaves_with_its_object()
    {
        _test.Content("effects/Puff.txt", "burst 5 disc 0.2 #FFFFFF up 1 for 0.5");
        var puff = _test.Load("""{"objects": [{"name": "Puff", "active": false, "components": {"Effect": {"name": "Puff"}, "ParticleBehaviour": {}}}]}""").Roots[0];
        var behaviour = puff.Get<ParticleBehaviour>()!;

        behaviour.Play();
        // The particles live 0.5 seconds, so the object is still active at 0.4 and no longer at
        // 0.6.
        _test.Host.Run(0.4);
        Assert.True(puff.Active);
        _test.Host.Run(0.2);
        Assert.False(puff.Active);

        behaviour.Play();
        // Destroying the object in the middle of the effect must not log an error.
        puff.Destroy();
        Assert.Empty(_test.Errors);
    }
}
