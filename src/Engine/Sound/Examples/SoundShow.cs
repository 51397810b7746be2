/*
 * Fills two lists with a button for each effect and each song, and draws the wave of what is
 * clicked as a row of bars. OnStart copies bars and buttons from templates in the scene. A click
 * plays the sound through its channel, while Show makes the same wave a second time to set the
 * heights of the bars. Show also stores the start time and the length, from which Update colours
 * the bars.
 */
using System.Numerics;
using Gatehouse.Engine.Hosts;
using Gatehouse.Engine.Interface;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Waiting;
using Gatehouse.Engine.Wiring;

namespace Gatehouse.Engine.Sound.Examples;

/// <summary>Lists every sound and piece of music, plays what is clicked and draws its wave.</summary>
public sealed class SoundShow : Component, IUpdated
{
    private const int Bars = 150;

    [Field]
    private readonly SceneObject _effects = null!;

    [Field]
    private readonly SceneObject _songs = null!;

    [Field]
    private readonly SceneObject _button = null!;

    [Field]
    private readonly SceneObject _wave = null!;

    [Field]
    private readonly SceneObject _bar = null!;

    [Field]
    private readonly Color _quiet = Color.White;

    [Field]
    private readonly Color _played = Color.White;

    private readonly List<Image> _bars = [];
    private double _startedAt;
    private float _seconds;

    [Inject]
    private SoundFiles Files { get; set; } = null!;

    [Inject]
    private MusicChannel Music { get; set; } = null!;

    [Inject]
    private EffectsChannel Effects { get; set; } = null!;

    [Inject]
    private SceneService Scenes { get; set; } = null!;

    [Inject]
    private IClock Clock { get; set; } = null!;

    public void Update(float seconds)
    {
        // One second into a sound of 2 seconds this is 75, so bars 0 to 74 count as played. Until
        // Show has stored a length it is 0, and the bars stay quiet.
        var played = _seconds > 0 ? (Clock.Time - _startedAt) / _seconds * Bars : 0;
        for (var i = 0; i < _bars.Count; i++)
        {
            _bars[i].Color = i < played ? _played : _quiet;
        }
    }

    protected override void OnStart()
    {
        for (var i = 0; i < Bars; i++)
        {
            _bars.Add(Copy(_bar, _wave).Get<Image>()!);
        }

        foreach (var name in Files.Effects)
        {
            AddButton(name, _effects, Effects.Play, Files.MakeEffect);
        }

        foreach (var name in Files.Songs)
        {
            AddButton(name, _songs, Music.Play, Files.MakeSong);
        }

        // Comes last, since the click leads to Show, which needs the bars. Without songs there is
        // no button and nothing plays.
        _songs.GetBelow<Button>()?.Click();
    }

    private void AddButton(string name, SceneObject list, Action<string> play, Func<string, SoundWave> make)
    {
        var button = Copy(_button, list);
        button.GetBelow<Label>()!.Text = name;
        button.Get<Button>()!.Clicked += () =>
        {
            // An effect would not end the music by itself.
            Music.Stop();
            play(name);
            Show(name, make).Forget();
        };
    }

    private SceneObject Copy(SceneObject template, SceneObject parent)
    {
        var copy = Scenes.Instantiate(template, parent);
        copy.Active = true;
        return copy;
    }

    private async Task Show(string name, Func<string, SoundWave> make)
    {
        // Making a song is slow, so it runs on a worker thread.
        var wave = await Task.Run(() => make(name), Lifetime);
        (_startedAt, _seconds) = (Clock.Time, wave.Seconds);
        // Left and right values are counted alike: 2 seconds are 176,400 values, so 1,176 go into
        // a bar.
        var samplesInBar = Math.Max(1, wave.Samples.Length / Bars);
        var loudest = wave.Samples.Max(Math.Abs);
        for (var i = 0; i < Bars; i++)
        {
            var height = wave.Samples.Skip(i * samplesInBar).Take(samplesInBar).Max(Math.Abs) / loudest;
            var bar = _bars[i].Object.Get<Rectangle>()!;
            bar.SizeDelta = new Vector2(bar.SizeDelta.X, Math.Max(bar.SizeDelta.X, height * _wave.Get<Rectangle>()!.Size.Y));
        }
    }
}
