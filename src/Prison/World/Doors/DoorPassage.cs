using System.Numerics;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Touch;
using Gatehouse.Framework.World.Walk;

namespace Gatehouse.Prison.World.Doors;

/// <summary>
/// The sensor of a door that the game locks: it still opens for whoever is about to go through, and closes behind him. Whoever
/// passes by leaves it shut.
/// </summary>
public sealed class DoorPassage : DoorSensor, IUpdated
{
    /// <summary>From its middle. Whoever goes through comes nearer, whoever passes by doesn't.</summary>
    private const float Reach = 0.38f;

    // Kept: people come and go all the time, and a delegate for each would be garbage.
    private readonly Action<Vector3> _refresh;

    public DoorPassage() => _refresh = _ => Refresh();

    public void Update(float seconds) => Refresh();

    protected override void OnEntered(TouchBody body)
    {
        body.Object.Get<WalkNavigationController>()?.NavigationSegmentCompleted += _refresh;
        Refresh();
    }

    protected override void OnLeft(TouchBody body)
    {
        body.Object.Get<WalkNavigationController>()?.NavigationSegmentCompleted -= _refresh;
        Refresh();
    }

    /// <summary>A shut door has to look only when somebody comes near or sets out, an open one in each frame.</summary>
    protected override void Refresh()
    {
        var isPassed = false;
        foreach (var body in Inside)
        {
            isPassed |= body.Object.Get<WalkNavigationController>()?.Passes(Object.WorldPosition, Reach) == true;
        }

        Object.Get<DoorView>()?.IsPassed = isPassed;
        Enabled = isPassed;
    }
}
