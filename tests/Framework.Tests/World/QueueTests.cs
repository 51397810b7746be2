/*
 * Tests a waiting line whose places are objects in a scene. The controller takes people in, moves
 * them up and sends them away, and tells each person through the listener interface. The people
 * here write what they hear into one shared list, so the tests compare the whole conversation in
 * its order.
 */
using System.Numerics;
using Gatehouse.Engine.Tests;
using Gatehouse.Framework.World;
using Xunit;

namespace Gatehouse.Framework.Tests.World;

public sealed class QueueTests : IDisposable
{
    private readonly TestHost _test = new();
    private readonly QueueView _view;
    private readonly List<string> _told = [];

    /// <summary>
    /// The numbered children are the places, so the line holds two. The queue itself stands at X =
    /// 10, which puts them at 11 and 12 in the world.
    /// </summary>
    public QueueTests() => _view = _test.Load("""
        {"objects": [{"name": "Queue", "position": [10, 0, 0], "components": {"QueueView": {}}, "children": [
          {"name": "01", "position": [1, 0, 0]}, {"name": "02", "position": [2, 0, 0]}, {"name": "Entry", "position": [0, 0, 5]}]}]}
        """).Roots[0].Get<QueueView>()!;

    public void Dispose() => _test.Dispose();

    [Fact]
    public void A_line_takes_in_moves_up_and_sends_away()
    {
        var queue = new QueueController(_view);
        var (ann, bob, cid) = (new Person("Ann", this), new Person("Bob", this), new Person("Cid", this));
        Assert.False(queue.Enqueue(ann));
        queue.Open();
        Assert.Null(queue.Dequeue());
        // Ann is refused the second time because she is already waiting, Cid because both places
        // are taken.
        Assert.Equal((true, false, true, false), (queue.Enqueue(ann), queue.Enqueue(ann), queue.Enqueue(bob), queue.Enqueue(cid)));
        Assert.Equal(new Vector3(10, 0, 5), queue.GetEntryPosition());

        Assert.Same(ann, queue.Dequeue());
        // Bob moves from 12 to 11, which frees the last place for Ann.
        queue.AdvanceQueue();
        queue.Enqueue(ann);
        queue.Close();

        Assert.Equal(["Ann to 11", "Bob to 12", "Ann served", "Bob to 11", "Ann to 12", "Ann away", "Bob away"], _told);
        // The four errors match the four refused calls: joining a closed line, serving an empty
        // one, joining twice and joining a full one.
        Assert.Equal((0, false, 4), (queue.QueueCount, queue.IsOpen, _test.Errors.Count));
    }

    [Fact]
    public void Whoever_waits_too_long_hears_it_once_and_may_leave_at_once()
    {
        var queue = new QueueController(_view, timeOutDuration: 5);
        queue.Open();
        var (patient, hasty) = (new Person("Patient", this), new Person("Hasty", this));
        // Hasty leaves from inside the callback, while the queue is still going through its
        // people. Patient must not be skipped because of it.
        hasty.OnTimeOut = () => queue.Remove(hasty);
        queue.Enqueue(hasty);
        queue.Enqueue(patient);
        // Six seconds pass a limit of 5, with one more tick in which a repeated warning would
        // show.
        for (var i = 0; i < 6; i++)
        {
            queue.Tick(1);
        }

        Assert.Equal(["Hasty to 11", "Patient to 12", "Hasty late", "Patient late"], _told);
        // The time goes on counting after the warning, and someone who has left has NoTime.
        Assert.Equal((6, QueueController.NoTime), (queue.GetTimeWaitingInQueue(patient), queue.GetTimeWaitingInQueue(hasty)));
    }

    private sealed class Person(string name, QueueTests test) : IQueueEventsListener
    {
        public Action? OnTimeOut { get; set; }

        public void OnAssignQueuePosition(Vector3 worldPoint) => test._told.Add($"{name} to {worldPoint.X}");

        public void OnFinishQueue() => test._told.Add($"{name} served");

        public void OnCloseQueue() => test._told.Add($"{name} away");

        public void OnQueueWaitTimeOut()
        {
            test._told.Add($"{name} late");
            OnTimeOut?.Invoke();
        }
    }
}
