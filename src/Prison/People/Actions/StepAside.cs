/*
 * Moves an idle person out of the way when he stands too close to something that others need. Act
 * first collects the occupied spots nearby with FindTaken, then tries random spots around him
 * until one is free, reachable and not too long a walk. Navigation takes over if one is found;
 * otherwise he idles and Completed is sent from here, so that his machine isn't left waiting.
 */
using System.Numerics;
using Gatehouse.Engine;
using Gatehouse.Engine.Machines;
using Gatehouse.Engine.Paths;
using Gatehouse.Engine.Wiring;
using Gatehouse.Prison.Levels;
using Gatehouse.Prison.World.Zones;

namespace Gatehouse.Prison.People.Actions;

/// <summary>Leaves room for others: whoever has nothing to do goes a few steps, to where nobody stands and nothing is used.</summary>
public sealed class StepAside : PeopleAction
{
    /// <summary>
    /// The distance to keep from a taken spot. IsFree compares squares, so the limit there is 0.64.
    /// </summary>
    private const float Room = 0.8f;
    private const float Nearest = 1.2f;
    private const float Farthest = 6f;
    /// <summary>
    /// Limits the walk itself, not the straight line: a spot 5 away behind a wall is refused if the
    /// way round it is 12 long.
    /// </summary>
    private const float LongestWay = 9f;
    private const int Tries = 40;

    // The way to a spot that can't be reached ends before it.
    private const float Reached = 0.1f;

    /// <summary>
    /// Filled anew by each Act, and read by IsFree, which is right only after FindTaken has run for
    /// the same person.
    /// </summary>
    private readonly List<Vector3> _taken = [];
    private readonly List<Vector3> _way = [];

    [Inject]
    private readonly Ground _ground = null!;

    [Inject]
    private readonly ZonesSystem _zones = null!;

    [Inject]
    private readonly PrisonLevelsSystem _levels = null!;

    [Inject]
    private readonly Chance _chance = null!;

    public override IEnumerable<string> SentEvents => [PeopleNavigationSubController.Completed];

    protected override void Act(PeopleController person, StateMachine machine)
    {
        var from = person.View!.Position;
        FindTaken(from, person);
        // If he is in nobody's way the counter starts at Tries, so the loop is skipped and he
        // stays where he is, just as after 40 tries in vain.
        for (var i = IsFree(from) ? Tries : 0; i < Tries; i++)
        {
            var (sine, cosine) = MathF.SinCos(_chance.Between(0, MathF.Tau));
            var wanted = from + (new Vector3(sine, 0, cosine) * _chance.Between(Nearest, Farthest));
            // These cheap tests come first, so that a path is searched only for spots that could
            // be used.
            if (!_ground.IsFree(wanted) || !IsFree(wanted))
            {
                continue;
            }

            _ground.FindPath(from, wanted, _way);
            if (Length(_way) < LongestWay && Vector3.Distance(_way[^1], wanted) < Reached)
            {
                // No event is sent on this branch, since he is still on his way.
                person.Navigation.MoveTo(_way[^1]);
                return;
            }
        }

        person.View.SetIdle();
        person.SendEvent(PeopleNavigationSubController.Completed);
    }

    private static float Length(List<Vector3> way)
    {
        var length = 0f;
        for (var i = 1; i < way.Count; i++)
        {
            length += Vector3.Distance(way[i - 1], way[i]);
        }

        return length;
    }

    private bool IsFree(Vector3 spot)
    {
        foreach (var taken in _taken)
        {
            if (Vector3.DistanceSquared(taken, spot) < Room * Room)
            {
                return false;
            }
        }

        return true;
    }

    /// <summary>Lists the way out, all places, also those in lines, and everybody who stands, as far as he may go.</summary>
    private void FindTaken(Vector3 from, PeopleController person)
    {
        _taken.Clear();
        Add(_levels.LoadedPrisonLevel?.View?.ExitPoint?.WorldPosition);
        foreach (var zone in _zones.ZonesInScene)
        {
            foreach (var slot in zone.Slots.Slots)
            {
                Add(slot.View?.Position);
            }

            // Without a queue the comparison with null is false and the loop doesn't run. Places
            // in the line count up to its capacity, even while empty.
            for (var i = 0; i < zone.Queue?.Capacity; i++)
            {
                Add(zone.Queue.GetPosition(i));
            }
        }

        foreach (var other in person.People.PeopleInScene)
        {
            // People on the move are left out, as they will soon be elsewhere.
            if (other != person && other.View is { IsMoving: false } view)
            {
                Add(view.Position);
            }
        }

        void Add(Vector3? taken)
        {
            // A wanted spot can be 6 away and be blocked by something 0.8 beyond it, so whatever
            // is 6.8 or farther from him can't matter. A place that is null is skipped.
            if (taken is { } place && Vector3.DistanceSquared(place, from) < (Farthest + Room) * (Farthest + Room))
            {
                _taken.Add(place);
            }
        }
    }
}
