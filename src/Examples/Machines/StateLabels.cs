/*
 * Names the current states of a group of machines on labels that follow their owners across the
 * screen. OnStart makes one label for each child of the machines' object and keeps it with its
 * owner and machines; children that come later get none. Update moves and rewrites the labels and,
 * on a press, has Poke find who was meant. Without a main camera, nothing is moved or poked.
 */
using System.Numerics;
using Gatehouse.Engine.Drawing;
using Gatehouse.Engine.Drawing.Models;
using Gatehouse.Engine.Input;
using Gatehouse.Engine.Interface;
using Gatehouse.Engine.Machines;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Wiring;

namespace Gatehouse.Examples.Machines;

/// <summary>
/// Writes above each object in which state its machine is, and those on objects below it.
/// Who is clicked gets the event "POKED".
/// </summary>
public sealed class StateLabels : Component, IUpdated
{
    private const float ClickDistance = 0.06f;

    private readonly List<(SceneObject Owner, StateMachine[] Machines, Rectangle Place, Label Text)> _labels = [];

    [Field]
    private readonly SceneObject _label = null!;

    [Field]
    private readonly SceneObject _machines = null!;

    /// <summary>Metres between the model and its label.</summary>
    [Field]
    private readonly float _gap = 0.35f;

    [Inject]
    private readonly SceneService _scenes = null!;

    [Inject]
    private readonly Cameras _cameras = null!;

    [Inject]
    private readonly PlayerInput _input = null!;

    public void Update(float seconds)
    {
        if (_cameras.Main?.View is not { } view)
        {
            return;
        }

        var sheet = Object.Get<Rectangle>()!;
        foreach (var (owner, machines, place, text) in _labels)
        {
            place.MoveTo(sheet.FromScreen(OnScreen(view, owner, TopOf(owner) + _gap)));
            // Machines without a state are left out; two that have one might give "Walk > Hop".
            text.Text = string.Join(" > ", machines.Select(machine => machine.State?.Name).OfType<string>());
        }

        if (_input.Primary.WasPressed())
        {
            Poke(view, _input.Primary.Position);
        }
    }

    protected override void OnStart()
    {
        foreach (var owner in _machines.Children)
        {
            var label = _scenes.Instantiate(_label, Object);
            label.Active = true;
            // Inactive machines are gathered too, as the list is not made again when one of them
            // wakes.
            _labels.Add((owner, [.. owner.GetAllBelow<StateMachine>(includeInactive: true)], label.Get<Rectangle>()!, label.GetBelow<Label>()!));
        }
    }

    private static float TopOf(SceneObject owner) => owner.Get<Model>()?.Data?.Bounds.Max.Y ?? 0;

    private static Vector2 OnScreen(View view, SceneObject owner, float height)
    {
        var point = view.ToScreen(owner.WorldPosition + new Vector3(0, height, 0));
        return new Vector2(point.X, point.Y);
    }

    private void Poke(View view, Vector2 point)
    {
        foreach (var (owner, machines, _, _) in _labels)
        {
            // Measured from half the model's height, with a reach of 6 percent of the view's
            // height: about 65 pixels at 1080.
            if (Vector2.Distance(OnScreen(view, owner, TopOf(owner) / 2), point) < view.Screen.Y * ClickDistance)
            {
                // Each owner within reach is told, but only through the first of its machines, so
                // it needs at least one.
                machines[0].SendEvent("POKED");
            }
        }
    }
}
