using System.Numerics;
using Gatehouse.Engine;
using Gatehouse.Engine.Drawing.Animation;
using Gatehouse.Engine.Drawing.Models;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Wiring;

namespace Gatehouse.Examples.Drawing;

/// <summary>Fills a square with furniture and with people who walk between it: what drawing must be able to bear.</summary>
public sealed class Crowd : Component
{
    private readonly Random _random = new(1);

    [Field]
    public int People { get; set; } = 300;

    [Field]
    public int Objects { get; set; } = 600;

    /// <summary>Metres from side to side.</summary>
    [Field]
    public float Size { get; set; } = 50;

    [Field]
    public string[] Furniture { get; set; } = [];

    [Field]
    public string[] Looks { get; set; } = [];

    [Inject]
    private SceneService Scenes { get; set; } = null!;

    protected override void OnCreate()
    {
        var columns = (int)MathF.Ceiling(MathF.Sqrt(Objects));
        for (var i = 0; i < Objects; i++)
        {
            var place = new Vector3((i % columns) + 0.5f, 0, (i / columns) + 0.5f) * (Size / columns);
            Put(Furniture[i % Furniture.Length], place, 90 * _random.Next(4));
        }

        for (var i = 0; i < People; i++)
        {
            var (from, to) = (Somewhere(), Somewhere());
            var walker = Put(Looks[i % Looks.Length], from, 0);
            walker.Add<Animator>();
            var stroll = walker.Add<Stroll>();
            (stroll.Points, stroll.Speed, stroll.Delay) = ([to], 2.5f, _random.NextSingle());
        }

        foreach (var child in Object.Children.ToArray())
        {
            SceneService.Inject(child, Scenes.ContainerOf(Object.Scene));
            child.Active = true;
        }
    }

    private Vector3 Somewhere() => new(_random.NextSingle() * Size, 0, _random.NextSingle() * Size);

    private SceneObject Put(string model, Vector3 place, float turn)
    {
        var item = new SceneObject(model) { Position = place, Rotation = Angles.ToRotation(new Vector3(0, turn, 0)), Active = false };
        item.Add<Model>().Name = model;
        item.SetParent(Object, keepWorldPlace: false);
        return item;
    }
}
