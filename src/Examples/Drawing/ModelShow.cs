using System.Numerics;
using Gatehouse.Engine;
using Gatehouse.Engine.Drawing;
using Gatehouse.Engine.Drawing.Models;
using Gatehouse.Engine.Files;
using Gatehouse.Engine.Logging;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Wiring;

namespace Gatehouse.Examples.Drawing;

/// <summary>Sets up models side by side before the camera and turns the smaller ones.</summary>
public sealed class ModelShow : Component, IUpdated
{
    private const string Choice = "MODEL";
    private const float Gap = 0.6f;

    // What stands still throws shadows inside itself, which shows a room better than a turn.
    private const float LargestTurned = 6f;

    private readonly List<SceneObject> _stands = [];
    private Vector3 _middle;
    private Vector2 _size = Vector2.One;

    /// <summary>Shows the models whose names begin so. The environment variable MODEL wins over it.</summary>
    [Field]
    private readonly string _models = "";

    [Field]
    private readonly Camera? _camera = null;

    /// <summary>Degrees a second.</summary>
    [Field]
    private readonly float _speed = 20f;

    [Inject]
    private readonly ModelLibrary _library = null!;

    [Inject]
    private readonly SceneService _scenes = null!;

    [Inject]
    private readonly Screen _screen = null!;

    public void Update(float seconds)
    {
        foreach (var stand in _stands)
        {
            stand.Rotation *= Angles.ToRotation(new Vector3(0, _speed * seconds, 0));
        }

        Look();
    }

    protected override void OnStart()
    {
        var wanted = Environment.GetEnvironmentVariable(Choice) ?? _models;
        var found = _library.Names.Where(name => name.StartsWith(wanted, StringComparison.OrdinalIgnoreCase)).ToArray();
        var shown = found.Select(name => _library.Find(name)!).ToArray();
        if (shown.Length == 0)
        {
            var folders = _library.Names.Select(static name => name[..(name.LastIndexOf('/') + 1)]).Distinct();
            Log.Error($"No model begins with \"{wanted}\"." + Suggest.For(wanted, folders));
            return;
        }

        // Rows as long as the whole is wide on a wide screen.
        var widths = shown.Select(model => new Vector2(model.Bounds.Size.X, model.Bounds.Size.Z).Length() + Gap).ToArray();
        var rowLength = MathF.Max(widths.Max(), MathF.Sqrt(widths.Sum(width => width * width) * 1.6f));
        var (x, z, rowDepth, right) = (0f, 0f, 0f, 0f);
        for (var i = 0; i < shown.Length; i++)
        {
            if (x + widths[i] > rowLength + 0.01f)
            {
                (x, z, rowDepth) = (0, z - rowDepth, 0);
            }

            rowDepth = MathF.Max(rowDepth, widths[i] + (shown[i].Bounds.Size.Y * 0.6f));
            Put(shown[i], new Vector3(x + (widths[i] / 2), 0, z - (rowDepth / 2)));
            x += widths[i];
            right = MathF.Max(right, x);
        }

        // From above, depth and height are both seen shorter than they are.
        var tallest = shown.Max(static model => model.Bounds.Size.Y);
        _middle = new Vector3(right / 2, tallest / 2, (z - rowDepth) / 2);
        _size = new Vector2(right * 1.05f, ((rowDepth - z) * 0.7f) + (tallest * 0.8f));
    }

    private void Put(ModelData model, Vector3 place)
    {
        var stand = new SceneObject(model.Name) { Position = place };
        stand.Add<Model>().Name = model.Name;
        SceneService.Inject(stand, _scenes.ContainerOf(Object.Scene));
        stand.SetParent(Object);
        if (model.Figure is not null)
        {
            stand.Rotation = Angles.ToRotation(new Vector3(0, 165, 0));
        }
        else if (model.Bounds.Size.Length() < LargestTurned)
        {
            _stands.Add(stand);
        }
    }

    /// <summary>Sees everything, whatever shape the window takes.</summary>
    private void Look()
    {
        if (_camera is not null)
        {
            var height = MathF.Max(_size.X * _screen.Height / _screen.Width, _size.Y);
            var distance = height / 2 / MathF.Tan(_camera.FieldOfView * MathF.PI / 360f);
            _camera.Object.WorldPosition = _middle - (_camera.Object.Forward * distance);
            _camera.Far = distance * 3;
            _camera.Near = distance / 20;
        }
    }
}
