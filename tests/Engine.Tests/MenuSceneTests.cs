/*
 * Loads the Menus scene on a headless host, works it by clicks and keys, and reads the outcome
 * from its components. Click() turns the middle of an object into a point on the screen, hands it
 * to PlayerInput and runs two frames, so that callers can look at the result at once.
 */
using Autofac;
using Gatehouse.Engine.Hosts;
using Gatehouse.Engine.Input;
using Gatehouse.Engine.Interface;
using Gatehouse.Engine.Logging;
using Gatehouse.Engine.Scenes;
using Xunit;

namespace Gatehouse.Engine.Tests;

/// <summary>Clicks through the example of a menu as a player would, in both shapes of window.</summary>
public sealed class MenuSceneTests : IDisposable
{
    private readonly List<string> _mistakes = [];
    private readonly HeadlessHost _host;
    private readonly PlayerInput _input;

    public MenuSceneTests()
    {
        // Listens before the host is made, so that what is logged while it starts counts too.
        Log.Written += Remember;
        _host = new HeadlessHost(new Clock(), ContentFolder.Find(), []);
        _input = _host.Container.Resolve<PlayerInput>();
    }

    public void Dispose()
    {
        _host.Dispose();
        Log.Written -= Remember;
    }

    [Theory]
    [InlineData(1280, 720)]
    [InlineData(720, 1280)]
    public void Everything_in_the_example_works(int width, int height)
    {
        _host.Container.Resolve<Screen>().Resize(width, height);
        _host.Scenes.Load("Menus");
        _host.Run(0.1);
        Assert.Empty(_mistakes);

        Click("Music");
        Assert.False(Find<Toggle>("Music").IsOn);

        Click("Name");
        _input.Type("Hill");
        _host.RunFrame(0.1f);
        // The typing had a frame of its own, so Backspace finds "Hill" and leaves "Hil".
        _input.Press(Key.Backspace);
        _host.RunFrame(0.1f);
        Assert.Equal("Hil", Find<TextEntry>("Name").Text);

        Click("Cooking");
        Assert.False(Find<TextEntry>("Name").HasFocus);
        var options = Find<Dropdown>("Cooking").Object.Find("Options")!;
        Assert.Equal(4, options.Children.Count);
        // Child 3 gives the value 2, so the first child is no choice and the choices begin at
        // child 1.
        Click(options.Children[3]);
        Assert.Equal((2, "Chef's special", false), (Find<Dropdown>("Cooking").Value, Find<Dropdown>("Cooking").Choice, options.Active));

        Click("BuildButton");
        _host.Run(3);
        Assert.Equal("11,145", Find<Label>("MoneyLabel").Text);
        Assert.Equal(5, _host.Scenes.FindByName("Rows")!.Children.Count);

        Click("BackButton");
        _host.Run(0.5);
        Assert.Equal(0f, Find<AlphaGroup>("Laundry").Alpha);
        // Laundry has faded to 0 by now, and this click must leave the money as it is.
        Click("BuildButton");
        _host.Run(1);
        Assert.Equal("11,145", Find<Label>("MoneyLabel").Text);
    }

    private T Find<T>(string name)
        where T : class => _host.Scenes.FindByName(name)!.Get<T>()!;

    private void Click(string name) => Click(_host.Scenes.FindByName(name)!);

    private void Click(SceneObject target)
    {
        var area = target.Get<Rectangle>()!.Area;
        var canvases = _host.Container.Resolve<Canvases>();
        var screen = _host.Container.Resolve<Screen>();
        var middle = target.Get<Rectangle>()!.OnCanvas(area.Center);
        // On the canvas, 0, 0 is the middle of the screen, so half the screen is added after
        // scaling. At 1280 by 720 and a scale of 2, the point 100, 50 becomes 840, 460.
        _input.Click((middle * canvases.Scale) + (screen.Size / 2f));
        _host.RunFrame(0.1f);
        _host.RunFrame(0.1f);
    }

    private void Remember(LogLevel level, string line)
    {
        if (level != LogLevel.Info)
        {
            _mistakes.Add(line);
        }
    }
}
