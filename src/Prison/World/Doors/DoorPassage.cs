using System.Numerics;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Touch;

namespace Gatehouse.Prison.World.Doors;

/// <summary>
/// On a door that the game locks: it still lets through whoever walks straight at it in the box collider of the same object, and
/// closes behind him. Whoever passes by leaves it shut.
/// </summary>
public sealed class DoorPassage : Component, IUpdated
{
    /// <summary>The cosine of the widest angle between his way and the door's.</summary>
    private const float Straight = 0.6f;

    private readonly List<TouchBody> _inside = [];

    public void Update(float seconds)
    {
        Object.Get<DoorView>()?.IsPassed = _inside.Exists(body => MathF.Abs(Vector3.Dot(body.Object.Forward, Object.Forward)) > Straight);
        Enabled = _inside.Count > 0;
    }

    protected override void OnCreate()
    {
        if (Object.Get<BoxCollider>() is { } area)
        {
            area.Entered += Enter;
            area.Left += body => _inside.Remove(body);
        }
    }

    private void Enter(TouchBody body)
    {
        if (body.Object.Get<DoorActivator>() is not null)
        {
            _inside.Add(body);
            Enabled = true;
        }
    }
}
