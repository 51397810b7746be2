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
    public string Look { get; set; } = "";

    [Field]
    public int Columns { get; set; } = 9;

    /// <summary>Seconds after which all clips start from the beginning.</summary>
    [Field]
    public float Round { get; set; } = 8f;

    [Inject]
    private ModelLibrary Library { get; set; } = null!;

    [Inject]
    private Animations Animations { get; set; } = null!;

    [Inject]
    private SceneService Scenes { get; set; } = null!;

    public void Update(float seconds)
    {
        _time += seconds;
        if (_time >= Round)
        {
            _time = 0;
            PlayAll();
        }
    }

    protected override void OnStart()
    {
        var clips = Library.Find(Look)?.Figure is { } figure ? Animations.Find(figure.Animations)?.Clips.Keys.ToArray() ?? [] : [];
        for (var i = 0; i < clips.Length; i++)
        {
            var place = new Vector3((i % Columns) - ((Columns - 1) / 2f), 0, -(i / Columns)) * Distance;
            var shown = new SceneObject(clips[i]) { Position = place, Rotation = Angles.ToRotation(new Vector3(0, 160, 0)) };
            shown.Add<Model>().Name = Look;
            _shown.Add((shown.Add<Animator>(), clips[i]));
            SceneService.Inject(shown, Scenes.ContainerOf(Object.Scene));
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
