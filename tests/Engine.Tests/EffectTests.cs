/*
 * Writes effect scripts into the test's content, loads objects that play them and looks into
 * ParticleClouds to see what is in the air as the host's time goes on. An object's effect fills a
 * cloud there, and the tests follow how clouds begin, stay behind and vanish when the object is
 * switched off, moved or destroyed. The last test checks the messages for wrong scripts, and then
 * that the game's own have no mistakes.
 */
using System.Numerics;
using Autofac;
using Gatehouse.Engine.Drawing.Effects;
using Gatehouse.Engine.Files;
using Xunit;

namespace Gatehouse.Engine.Tests;

public sealed class EffectTests : IDisposable
{
    private readonly TestHost _test = new();

    public void Dispose() => _test.Dispose();

    [Fact]
    public void A_burst_grows_with_its_object_ends_itself_and_starts_anew()
    {
        _test.Content("effects/Puff.txt", "burst 5 disc 0.2 #FFFFFF up 1 for 0.5");
        var scene = _test.Load("""{"objects": [{"name": "Puff", "scale": 3, "components": {"Effect": {"name": "Puff", "endsItself": true}}}]}""");
        var puff = scene.Roots[0];

        Assert.True(puff.Get<Effect>()!.IsPlaying);
        // A size of 0.2 on an object scaled by 3 is about 0.6; without the scale it would fall
        // below the range.
        Assert.All(_test.Host.Container.Resolve<ParticleClouds>().Flying[0].Particles.ToArray(), static particle => Assert.InRange(particle.Size, 0.4f, 0.8f));
        _test.Host.Run(0.6);
        // The particles live 0.5 seconds, and with endsItself the object switches itself off once
        // they are gone.
        Assert.False(puff.Active);
        puff.Active = true;
        Assert.True(puff.Get<Effect>()!.IsPlaying);
        Assert.Empty(_test.Errors);
    }

    [Fact]
    public void What_an_effect_has_thrown_up_flies_to_its_end_where_it_is()
    {
        _test.Content("effects/Steam.txt", "stream 20 disc 0.2 #FFFFFF up 1 for 1");
        var stove = _test.Load("""{"objects": [{"name": "Stove", "components": {"Effect": {"name": "Steam"}}}]}""").Roots[0];
        var clouds = _test.Host.Container.Resolve<ParticleClouds>();
        _test.Host.Run(0.5);

        // Nobody has looked so far.
        stove.Active = false;
        // Moved while it is off, so the old cloud has to stay behind and a new one to begin at the
        // new place.
        stove.WorldPosition = new Vector3(100, 0, 0);
        stove.Active = true;
        _test.Host.Run(0.25);
        // 20 a second give 10 in the first 0.5 seconds and 5 in the next 0.25. None has died yet,
        // as they live for 1 second.
        Assert.Equal([10, 5], Count());
        Assert.All(clouds.Flying[0].Particles.ToArray(), static particle => Assert.InRange(particle.Place.X, -1, 1));
        Assert.All(clouds.Flying[1].Particles.ToArray(), static particle => Assert.InRange(particle.Place.X, 99, 101));

        _test.Host.Run(0.8);
        // The last of the old cloud was thrown at 0.5 and ended at 1.5; now it is 1.55.
        Assert.Single(clouds.Flying);

        stove.Destroy();
        // Destroying the object takes its cloud away at once, whereas switching it off let the
        // particles fly on.
        Assert.Empty(clouds.Flying);

        IEnumerable<int> Count() => clouds.Flying.Select(static cloud => cloud.Particles.Length);
    }

    [Fact]
    public void Every_effect_of_the_game_is_without_mistakes()
    {
        // Six lines with one mistake in each, so the errors below also prove that reading goes on
        // after a mistake.
        _test.Content("effects/Wrong.txt", "burst 5 dics 0.2 #FFFFFF\nburst 5 disc 0.2 up 1\nburst 5 disc 0.2 #FFFFFF sideways 1\nburst 5 disc 0.2 #FFFFFF up 1 drg 2\nburst 5 disc 0.2 #FFFFFF at ±1 0 0\nburst 5 1 #FFFFFF");
        _test.Host.Container.Resolve<EffectLibrary>().Find("Wrong");
        Assert.Collection(
            _test.Errors,
            line => Assert.Contains("effects/Wrong.txt:1: \"dics\" is no shape. Did you mean \"disc\"?", line),
            line => Assert.Contains(":2: a source needs a colour", line),
            line => Assert.Contains(":3: \"sideways\" is neither a colour", line),
            line => Assert.EndsWith("Did you mean \"drag\"?", line),
            line => Assert.Contains(":5: \"at\" needs 3 numbers here, not \"±1\"", line),
            line => Assert.Contains(":6: \"1\" is no shape", line));

        var content = ContentFolder.Find();
        // A library of its own on the game's real content, since the host's reads the content of
        // the test.
        var library = new EffectLibrary(content, new Drawing.Models.ModelLibrary(content));
        foreach (var name in library.Names)
        {
            var report = new LoadReport(name);
            Assert.NotEmpty(library.Read(name, report)!);
            Assert.Empty(report.Mistakes);
        }
    }
}
