/*
 * Builds one child figure for each animation clip of the model named by _look, laid out in a grid,
 * and plays them together. OnStart fills _shown with pairs of animator and clip; Update restarts
 * them all on a common timer, whatever the length of the single clips.
 */
using System.Numerics;
using Gatehouse.Engine;
using Gatehouse.Engine.Drawing.Animation;
using Gatehouse.Engine.Drawing.Models;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Wiring;

namespace Gatehouse.Examples.Drawing;

/// <summary>Sets up a figure for each clip of its kind, in the order of the file. Each begins anew when it has ended.</summary>
public sealed class ClipShow : Component, IUpdated
{
    private const float Distance = 2f;

    private readonly List<(Animator Animator, string Clip)> _shown = [];
    private float _time;

    [Field]
    private readonly string _look = "";

    [Field]
    private readonly int _columns = 9;

    /// <summary>Seconds after which all clips start from the beginning.</summary>
    [Field]
    private readonly float _round = 8f;

    [Inject]
    private readonly ModelLibrary _library = null!;

    [Inject]
    private readonly Animations _animations = null!;

    [Inject]
    private readonly SceneService _scenes = null!;

    public void Update(float seconds)
    {
        _time += seconds;
        if (_time >= _round)
        {
            // Starts from zero and drops the time beyond the round, so a long frame causes one
            // restart, not several.
            _time = 0;
            PlayAll();
        }
    }

    protected override void OnStart()
    {
        // A look that is not found, has no figure or has no animations gives an empty list, and
        // nothing is shown.
        var clips = _library.Find(_look)?.Figure is { } figure ? _animations.Find(figure.Animations)?.Clips.Keys.ToArray() ?? [] : [];
        for (var i = 0; i < clips.Length; i++)
        {
            // Columns are centred on X and rows go towards negative Z. With nine columns, clip 10
            // is in column 1 of row 1: ((1 - 4) × 2, 0, -1 × 2) = (-6, 0, -2).
            var place = new Vector3((i % _columns) - ((_columns - 1) / 2f), 0, -(i / _columns)) * Distance;
            var shown = new SceneObject(clips[i]) { Position = place, Rotation = Angles.ToRotation(new Vector3(0, 160, 0)) };
            shown.Add<Model>().Name = _look;
            _shown.Add((shown.Add<Animator>(), clips[i]));
            // The container did not build these components, so their marked members must be filled
            // by hand, after the last one is added.
            SceneService.Inject(shown, _scenes.ContainerOf(Object.Scene));
            shown.SetParent(Object, keepWorldPlace: false);
        }

        PlayAll();
    }

    private void PlayAll()
    {
        foreach (var (animator, clip) in _shown)
        {
            animator.Play(clip);
        }
    }
}
