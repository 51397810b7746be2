/*
 * Drives the example gallery without a window, through the keys and the typing a player would use,
 * and reads the outcome from the labels of the scene. The constructor opens the gallery anew for
 * each test; a test then feeds input and runs the host for a moment before it looks. Warnings
 * logged on the way are collected, and the tests of the arrow keys and of the search assert at
 * their end that there were none.
 */
using Autofac;
using Gatehouse.Engine;
using Gatehouse.Engine.Files;
using Gatehouse.Engine.Hosts;
using Gatehouse.Engine.Input;
using Gatehouse.Engine.Interface;
using Gatehouse.Engine.Logging;
using Gatehouse.Engine.Tests;
using Gatehouse.Examples.Gallery;
using Xunit;

namespace Gatehouse.Prison.Tests;

public sealed class GalleryTests : IDisposable
{
    /// <summary>
    /// Made before the host, so that warnings from its start are caught as well.
    /// </summary>
    private readonly LogLines _mistakes = new(LogLevel.Warning);
    private readonly HeadlessHost _host;
    private readonly PlayerInput _input;

    public GalleryTests()
    {
        _host = new HeadlessHost(new Clock(), ContentFolder.Find(), Libraries.All);
        _input = _host.Container.Resolve<PlayerInput>();

        // Without a last choice it would open on a kitchen.
        _host.Container.Resolve<Preferences>().Set("GalleryItem", "none");
        _host.Scenes.Open("Gallery");
        _host.Run(0.1);
    }

    private string Title => _host.Scenes.FindByName("Title")!.Get<Label>()!.Text;

    private string Place => _host.Scenes.FindByName("Place")!.Get<Label>()!.Text;

    private string Search => _host.Scenes.FindByName("Search")!.Get<TextEntry>()!.Text;

    public void Dispose()
    {
        _host.Dispose();
        _mistakes.Dispose();
    }

    [Fact]
    public void The_arrow_keys_lead_past_everything_and_every_example_opens_and_leads_back()
    {
        var shelves = new Dictionary<string, int>();
        var last = "";
        // Ends when the down key no longer changes place or title, which means the last item is
        // reached.
        while (last != Place + Title)
        {
            last = Place + Title;
            var shelf = Place.Split(' ')[0];
            shelves[shelf] = shelves.GetValueOrDefault(shelf) + 1;
            if (shelf == "Scenes")
            {
                Press(Key.Enter);
                Assert.NotEqual("Gallery", _host.Scenes.Active!.Name);
                // Gives the example time to log what goes wrong in it before it is left.
                _host.Run(0.5);
                Press(Key.Escape);
                Assert.Equal("Gallery", _host.Scenes.Active!.Name);
                Assert.Equal(last, Place + Title);
            }

            Press(Key.Down);
        }

        Mistakes.AssertNone(_mistakes);
        Assert.Superset(Enum.GetNames<Shelf>().ToHashSet(), shelves.Keys.ToHashSet());
        Assert.True(shelves["Scenes"] > 5 && shelves["Models"] > 100);
    }

    [Fact]
    public void Typing_searches_and_space_does_not()
    {
        _input.Type("guard_02");
        _host.Run(0.1);
        Assert.Equal("Guard_02", Title);

        _host.Scenes.Open("Gallery");
        // The search outlives the reopening: it still holds guard_02, so taking away the 2 and
        // typing 3 makes guard_03.
        Press(Key.Backspace);
        _input.Type("3");
        _host.Run(0.1);
        Assert.Equal(("guard_03", "Guard_03"), (Search, Title));
        Press(Key.Escape);
        _input.Type(" ");
        _host.Run(0.1);
        Assert.Equal("", Search);
        Mistakes.AssertNone(_mistakes);
    }

    [Fact]
    public void The_wave_of_a_sound_fills_a_window_of_another_shape_as_well()
    {
        _input.Type("bus_horn");
        // Each try also runs the game for a tenth of a second, so the game goes on while the wait
        // lasts.
        Assert.True(SpinWait.SpinUntil(IsWaveDrawn, TimeSpan.FromSeconds(30)));

        _host.Container.Resolve<Screen>().Resize(720, 1280);
        // After the resize a single try must do.
        Assert.True(IsWaveDrawn());

        bool IsWaveDrawn()
        {
            _host.Run(0.1);
            var wave = _host.Scenes.FindByName("Wave")!;
            // The tallest bar must match the height of the whole wave exactly.
            return wave.GetAllBelow<Image>().Max(static bar => bar.Rectangle.Size.Y) == Rectangle.Of(wave).Size.Y;
        }
    }

    private void Press(Key key)
    {
        _input.Press(key);
        _input.Release(key);
        // Both halves of the stroke come before the first frame, so even the shortest tap has to
        // be noticed.
        _host.RunFrame(0.02f);
        _host.RunFrame(0.02f);
    }
}
