/*
 * Turns bodies over time by writing into the rotations that Bodies holds, with one turn at most
 * per body. Start files a turn, and Advance blends it from its first rotation by the share of time
 * passed. A turn gives way once the rotation differs from what it last wrote.
 */
using System.Numerics;
using Gatehouse.Engine.Scenes;

namespace Gatehouse.Framework.World.Walk;

/// <summary>Bodies that turn on the spot or while they walk.</summary>
internal sealed class BodyTurns(Bodies bodies)
{
    private readonly List<BodyTurn> _turns = [];

    public void Start(int body, Quaternion to, float seconds, Action? then)
    {
        // The earlier turn is dropped without its callback.
        Stop(body);
        var from = bodies.Rotations[body];
        _turns.Add(new BodyTurn(body, from, to, seconds, then) { Last = from });
    }

    public void Stop(int body)
    {
        for (var i = 0; i < _turns.Count; i++)
        {
            if (_turns[i].Body == body)
            {
                RemoveAt(i);
                return;
            }
        }
    }

    public void Advance(float deltaTime)
    {
        // Backwards, because RemoveAt fills the gap with the last entry, which this pass has
        // already visited.
        for (var i = _turns.Count - 1; i >= 0; i--)
        {
            var turn = _turns[i];
            ref var rotation = ref bodies.Rotations[turn.Body];
            if (rotation != turn.Last)
            {
                // Somebody put the body another way: that holds, and nobody waits for the turn any longer.
                RemoveAt(i);
                turn.Then?.Invoke();
                continue;
            }

            var turned = turn.Turned + deltaTime;
            if (turned < turn.Seconds)
            {
                // With 0.5 of 2 seconds gone the share is 0.25; zero seconds never get here.
                rotation = Quaternion.Slerp(turn.From, turn.To, turned / turn.Seconds);
                _turns[i] = turn with { Turned = turned, Last = rotation };
                continue;
            }

            rotation = turn.To;
            // Removed first, so that the callback can start this body's next turn.
            RemoveAt(i);
            turn.Then?.Invoke();
        }
    }

    private void RemoveAt(int index)
    {
        _turns[index] = _turns[^1];
        _turns.RemoveAt(_turns.Count - 1);
    }

    private readonly record struct BodyTurn(int Body, Quaternion From, Quaternion To, float Seconds, Action? Then)
    {
        public float Turned { get; init; }

        public Quaternion Last { get; init; }
    }
}
