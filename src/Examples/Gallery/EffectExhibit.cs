/*
 * Keeps one effect on the stand and starts it again whenever more than three seconds have gone by.
 * Show builds the object and sets the timer to zero, Update adds up the time and calls Begin, and
 * Begin resets the timer, so a start asked for by the page also gets its full round.
 */
using System.Numerics;
using Gatehouse.Engine.Drawing;
using Gatehouse.Engine.Drawing.Animation;
using Gatehouse.Engine.Drawing.Effects;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Wiring;

namespace Gatehouse.Examples.Gallery;

/// <summary>Plays an effect again and again: a file of particles, or a prefab with all that belongs to it.</summary>
public sealed class EffectExhibit : Exhibit, IUpdated
{
    private const float Round = 3f;

    private static readonly Box Place = new(new Vector3(-1.2f, 0f, -1.2f), new Vector3(1.2f, 3.6f, 1.2f));

    private SceneObject? _shown;
    private float _time;

    [Field]
    private readonly ExhibitStand _stand = null!;

    [Inject]
    private readonly EffectLibrary _effects = null!;

    [Inject]
    private readonly Templates _templates = null!;

    public override void Show(GalleryItem item)
    {
        if (_templates.Find(item.Name) is { } prefab)
        {
            _shown = Templates.Copy(prefab);
            Facts = "";
        }
        else
        {
            _shown = new SceneObject(item.Name);
            _shown.Add<Effect>().Name = item.Name;
            // A name without sources counts as an empty list, and the label then reads 0 shapes
            // for 0 s instead of failing.
            var sources = _effects.Find(item.Name) ?? [];
            Facts = $"up to {Figure($"{sources.Sum(source => source.Most)}")} shapes, each for {Figure($"{sources.Select(source => source.Life).DefaultIfEmpty().Max():0.#}")} s at most";
        }

        _shown.Position = Vector3.UnitY;
        _stand.Show(_shown, Place);
        _time = 0f;
    }

    public override void Begin()
    {
        _time = 0f;
        // Off and on again, so that what starts with activation starts anew; an animator with a
        // clip is told to play it as well. Needs an earlier Show.
        _shown!.Active = false;
        _shown.Active = true;
        if (_shown.Get<Animator>() is { Clip: { } clip } animator)
        {
            animator.Play(clip.Name);
        }
    }

    public void Update(float seconds)
    {
        _time += seconds;
        if (_time > Round)
        {
            Begin();
        }
    }

    protected override void OnDeactivate() => _stand.Clear();
}
