/*
 * Plays the chosen sound and colours the bars of its wave as time goes by. Show resets everything
 * and starts Draw, which makes the wave in the background and fills in length, heights and facts
 * when it is done. Playing does not wait for that: Begin only notes the time and starts the
 * channel. Update brings start time, length and heights together in the bars.
 */
using System.Numerics;
using Gatehouse.Engine;
using Gatehouse.Engine.Interface;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Sound;
using Gatehouse.Engine.Waiting;
using Gatehouse.Engine.Wiring;

namespace Gatehouse.Examples.Gallery;

/// <summary>Plays a sound or a piece of music and draws its wave.</summary>
public sealed class SoundExhibit : Exhibit, IUpdated
{
    private const int BarCount = 150;

    /// <summary>Nobody hears less: 80 decibels below the loudest there can be.</summary>
    private const float Silence = 0.0001f;

    private readonly List<Image> _bars = [];

    /// <summary>How much of the whole height each bar takes.</summary>
    private float[] _heights = new float[BarCount];

    private GalleryItem? _item;
    private double _startedAt;
    /// <summary>
    /// Zero until the wave is ready, and Update then counts nothing as played.
    /// </summary>
    private float _seconds;

    [Field]
    private readonly Rectangle _wave = null!;

    [Field]
    private readonly SceneObject _bar = null!;

    [Field]
    private readonly Color _quiet = Color.White;

    [Field]
    private readonly Color _played = Color.White;

    [Field]
    private readonly Button _play = null!;

    [Inject]
    private readonly SoundFiles _files = null!;

    [Inject]
    private readonly MusicChannel _music = null!;

    [Inject]
    private readonly EffectsChannel _effects = null!;

    [Inject]
    private readonly SceneService _scenes = null!;

    [Inject]
    private readonly IClock _clock = null!;

    public override bool BeginsAtOnce => true;

    public override void Show(GalleryItem item)
    {
        _item = item;
        // Marks a sound that has not begun: the time since then is infinite, which is past the
        // last bar, so all bars stay quiet.
        _startedAt = double.NegativeInfinity;
        _seconds = 0f;
        Facts = "";
        _heights = new float[BarCount];
        _music.Stop();
        StopWaits();
        Draw(item).Forget();
    }

    public override void Begin()
    {
        // Also silences music when an effect begins, as the two play on different channels.
        _music.Stop();
        _startedAt = _clock.Time;
        if (_item!.Shelf == Shelf.Music)
        {
            _music.Play(_item.Name);
        }
        else
        {
            _effects.Play(_item.Name);
        }
    }

    public void Update(float seconds)
    {
        // One second into a sound of three gives 1 / 3 × 150 = 50, so bars 0 to 49 are coloured.
        // At the end it reaches 150, and the condition below turns all of them quiet again.
        var played = _seconds > 0f ? (_clock.Time - _startedAt) / _seconds * BarCount : 0;
        for (var i = 0; i < _bars.Count; i++)
        {
            _bars[i].Color = i < played && played < BarCount ? _played : _quiet;

            // A window of another shape gives the bars their own size back.
            var bar = _bars[i].Rectangle;
            // Never lower than it is wide, so that silence still shows as a row of dots.
            bar.SizeDelta = new Vector2(bar.SizeDelta.X, MathF.Max(bar.SizeDelta.X, _heights[i] * _wave.Size.Y));
        }
    }

    protected override void OnCreate()
    {
        _bar.Active = false;
        _play.Clicked += Begin;
        for (var i = 0; i < BarCount; i++)
        {
            var bar = _scenes.Instantiate(_bar, _wave.Object);
            bar.Active = true;
            _bars.Add(bar.Get<Image>()!);
        }
    }

    protected override void OnDeactivate() => _music.Stop();

    private async Task Draw(GalleryItem item)
    {
        Func<string, SoundWave> make = item.Shelf == Shelf.Music ? _files.MakeSong : _files.MakeEffect;
        // Making the wave runs on another thread, so the gallery does not stand still meanwhile.
        var wave = await Task.Run(() => make(item.Name), Lifetime);
        // Somebody may have chosen another item in the meantime; its values must not be
        // overwritten by this late wave.
        if (_item != item)
        {
            return;
        }

        _seconds = wave.Seconds;
        // The added Silence gives Max a value even without samples and keeps the division below
        // from being one by zero.
        var loudest = wave.Samples.Select(Math.Abs).Append(Silence).Max();
        Facts = $"{Figure($"{wave.Seconds:0.##}")} s    {Decibels(wave.Loudness)} dB loud, peaks at {Decibels(loudest)} dB";
        // 45,100 samples give 300 to a bar, and the last 100 are not drawn. With fewer than 150
        // samples each bar takes one, and those left over get a height of 0.
        var samplesInBar = Math.Max(1, wave.Samples.Length / BarCount);
        _heights = [.. Enumerable.Range(0, BarCount)
            .Select(i => wave.Samples.Skip(i * samplesInBar).Take(samplesInBar).Select(Math.Abs).DefaultIfEmpty().Max() / loudest)];
    }

    /// <summary>
    /// A level of 1 gives 0.0, 0.5 gives -6.0, and 0 is raised to Silence and gives -80.0, since
    /// the logarithm of 0 is no finite number.
    /// </summary>
    private static string Decibels(float level) => Figure($"{20f * MathF.Log10(MathF.Max(level, Silence)):0.0}");
}
