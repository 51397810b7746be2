/*
 * Plays a scene twice for the same time on fresh hosts and compares where its state machines
 * stand.
 */
using System.Numerics;
using Gatehouse.Engine;
using Gatehouse.Engine.Files;
using Gatehouse.Engine.Hosts;
using Gatehouse.Engine.Machines;
using Xunit;

namespace Gatehouse.Prison.Tests;

public sealed class ChanceTests
{
    [Theory]
    [InlineData("Machines")]
    [InlineData("Paths")]
    public void The_same_seed_leads_everybody_to_the_same_place(string scene)
    {
        var places = Play(scene);
        // Without several different places, two equal runs would prove little, as everybody might
        // stand on one spot.
        Assert.True(places.Distinct().Count() > 2);
        Assert.Equal(places, Play(scene));
    }

    private static Vector3[] Play(string scene)
    {
        using var host = new HeadlessHost(new Clock(), ContentFolder.Find(), Libraries.All);
        host.Scenes.Open(scene);
        host.Run(60);
        return [.. host.Scenes.Active!.Roots.SelectMany(root => root.GetAllBelow<StateMachine>()).Select(machine => machine.Object.WorldPosition)];
    }
}
