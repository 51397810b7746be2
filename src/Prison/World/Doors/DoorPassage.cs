using System.Numerics;
using Gatehouse.Engine.Scenes;

namespace Gatehouse.Prison.World.Doors;

/// <summary>
/// The sensor of a door that the game locks: it still lets through whoever walks straight at it, and closes behind him. Whoever
/// passes by leaves it shut.
/// </summary>
public sealed class DoorPassage : DoorSensor, IUpdated
{
    /// <summary>The cosine of the widest angle between his way and the door's.</summary>
    private const float Straight = 0.6f;

    public void Update(float seconds)
    {
        var isPassed = false;
        foreach (var body in Inside)
        {
            isPassed |= MathF.Abs(Vector3.Dot(body.Object.Forward, Object.Forward)) > Straight;
        }

        Object.Get<DoorView>()?.IsPassed = isPassed;
        Enabled = Inside.Count > 0;
    }

    /// <summary>He may yet turn: each frame looks anew, until nobody is left.</summary>
    protected override void Refresh() => Enabled = true;
}
