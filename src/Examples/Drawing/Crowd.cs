/*
 * Fills a square with a grid of furniture and with people placed at random, each given one other
 * random point to stroll to. Put creates every object inactive and as a child of this one; only
 * when all exist does OnCreate inject and activate them. The square runs from this object's origin
 * to _size on X and Z.
 */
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
    /// <summary>
    /// The fixed seed gives the same crowd in every run, as long as the order of the draws stays
    /// the same.
    /// </summary>
    private readonly Random _random = new(1);

    [Field]
    private readonly int _people = 300;

    [Field]
    private readonly int _objects = 600;

    /// <summary>Metres from side to side.</summary>
    [Field]
    private readonly float _size = 50;

    [Field]
    private readonly string[] _furniture = [];

    [Field]
    private readonly string[] _looks = [];

    [Inject]
    private readonly SceneService _scenes = null!;

    protected override void OnCreate()
    {
        // The smallest square grid that holds all objects: for 600 the root is about 24.5, so 25
        // columns, each cell 50 / 25 = 2 metres wide. Object 30 then stands at (5.5, 0, 1.5) × 2 =
        // (11, 0, 3).
        var columns = (int)MathF.Ceiling(MathF.Sqrt(_objects));
        for (var i = 0; i < _objects; i++)
        {
            var place = new Vector3((i % columns) + 0.5f, 0, (i / columns) + 0.5f) * (_size / columns);
            // Models are used in turn, so the list must not be empty while there are objects to
            // place. The turn is 0, 90, 180 or 270 degrees.
            Put(_furniture[i % _furniture.Length], place, 90 * _random.Next(4));
        }

        for (var i = 0; i < _people; i++)
        {
            var (from, to) = (Somewhere(), Somewhere());
            var walker = Put(_looks[i % _looks.Length], from, 0);
            walker.Add<Animator>();
            var stroll = walker.Add<Stroll>();
            (stroll.Points, stroll.Speed, stroll.Delay) = ([to], 2.5f, _random.NextSingle());
        }

        // Goes through a copy of the children, so the loop does not depend on the list staying
        // unchanged while they wake. Injection comes before activation, so that components have
        // their services when they become active.
        foreach (var child in Object.Children.ToArray())
        {
            SceneService.Inject(child, _scenes.ContainerOf(Object.Scene));
            child.Active = true;
        }
    }

    private Vector3 Somewhere() => new(_random.NextSingle() * _size, 0, _random.NextSingle() * _size);

    private SceneObject Put(string model, Vector3 place, float turn)
    {
        var item = new SceneObject(model) { Position = place, Rotation = Angles.ToRotation(new Vector3(0, turn, 0)), Active = false };
        item.Add<Model>().Name = model;
        item.SetParent(Object, keepWorldPlace: false);
        return item;
    }
}
