using Autofac;
using Gatehouse.Engine.Hosts;
using Gatehouse.Engine.Input;
using Gatehouse.Engine.Interface;
using Gatehouse.Engine.Logging;
using Gatehouse.Engine.Scenes;
using Xunit;

namespace Gatehouse.Prison.Tests;

public sealed class GalleryTests
{
    [Fact]
    public void Every_example_opens_from_the_gallery_without_a_mistake()
    {
        var mistakes = new List<string>();
        void Remember(LogLevel level, string line)
        {
            if (level != LogLevel.Info)
            {
                mistakes.Add(line);
            }
        }

        Log.Written += Remember;
        using var host = new HeadlessHost(
            new Clock(), ContentFolder.Find(), [System.Reflection.Assembly.Load("Gatehouse.Framework"), System.Reflection.Assembly.Load("Gatehouse.Prison")]);
        var input = host.Container.Resolve<PlayerInput>();
        host.Scenes.Open("Gallery");
        host.Run(0.1);
        var count = Cards(host).Length;
        Assert.True(count > 5);
        for (var i = 0; i < count; i++)
        {
            Cards(host)[i].Click();
            Assert.NotEqual("Gallery", host.Scenes.Active!.Name);
            host.Run(0.5);
            input.Press(Key.Escape);
            input.Release(Key.Escape);
            host.Run(0.1);
            Assert.Equal("Gallery", host.Scenes.Active!.Name);
        }

        Log.Written -= Remember;
        Assert.Empty(mistakes);
    }

    private static Button[] Cards(HeadlessHost host) => [.. host.Scenes.FindByName("Cards")!.GetAllBelow<Button>()];
}
