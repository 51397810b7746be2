/*
 * Tests a tree of state machines in which a parent starts a child, waits and gets control back.
 * Three small machines are written as JSON, and the component on Person builds the tree from them,
 * with Main at the top and Work and Sleep as objects below. Time passes in steps of 0.1 seconds,
 * and the tests then ask which machine is enabled and which state it is in. An error of the engine
 * lands in the test host's list, which some tests check as well.
 */
using Autofac;
using Gatehouse.Engine;
using Gatehouse.Engine.Machines;
using Gatehouse.Engine.Tests;
using Gatehouse.Framework.World.Machines;
using Xunit;

namespace Gatehouse.Framework.Tests.World;

public sealed class FsmTests : IDisposable
{
    /// <summary>
    /// Main waits 0.1 seconds and goes to Work; Work waits 0.45, returns, and Main starts over.
    /// SLEEP makes Work leave with the same event, which then takes Main to Sleep. The manual
    /// update means that the machines advance through Fsm.Tick.
    /// </summary>
    private const string Machines = """
        {"kind": "Test", "class": "Fsm", "update": "manual", "machines": [
          {"machine": "Test.Main", "any": {"RETURN_TO_PARENT": "Start", "SLEEP": "ToSleep"}, "variables": {"mood": "int"}, "start": "Start", "states": {
            "Start": {"do": [["Wait", {"seconds": 0.1}]], "on": {"FINISHED": "ToWork"}},
            "ToWork": {"do": [["GoToChild", {"childObject": "Work"}]], "on": {}},
            "ToSleep": {"do": [["GoToChild", {"childObject": "Sleep"}]], "on": {}}}},
          {"machine": "Test.Work", "tag": "Working", "any": {"SLEEP": "Tired"}, "start": "Start", "states": {
            "Start": {"do": [["Wait", {"seconds": 0.45}]], "on": {"FINISHED": "Done"}},
            "Tired": {"do": [["GoToFsm", {"eventToExitCurrentFSM": "SLEEP"}]], "on": {}},
            "Done": {"do": [["ReturnToParent", {}]], "on": {}}}},
          {"machine": "Test.Sleep", "any": {}, "start": "Start", "states": {
            "Start": {"do": [["Timeout", {"seconds": 60}]], "on": {"TIMEOUT": "Start", "DREAM": "Dream"}},
            "Dream": {"do": [["Breathe", {}], ["Timeout", {"seconds": 60}]], "on": {"TIMEOUT": "Start"}}}}]}
        """;

    private readonly TestHost _test = new();
    private readonly Fsm _root;

    public FsmTests()
    {
        _test.Content("machines/test.json", Machines);
        _test.Content("machines/events.txt", "RETURN_TO_PARENT\nDREAM");
        var scene = _test.Load("""{"objects": [{"name": "Person", "components": {"Fsm": {"machine": "test.json"}}}]}""");
        _root = scene.Roots[0].Get<Fsm>()!;
        _root.Initialize();
    }

    public void Dispose() => _test.Dispose();

    [Fact]
    public void Machines_start_each_other_and_return()
    {
        Assert.False(_root.IsEnabled);
        Tick(3);
        // Ticks before Enable do nothing, so there is no state yet.
        Assert.Null(StateOf("Person"));

        _root.Enable();
        Tick(3);
        Assert.Equal(("Work", "Start", "Working"), (_root.FsmEnabled, StateOf("Work"), _root.Deepest.Tag));
        // Work's 0.45 seconds are over within these 0.6, and Main is back in its own wait of 0.1.
        Tick(6);
        Assert.Equal(("Main", "Start"), (_root.FsmEnabled, StateOf("Person")));
        Tick(3);
        Assert.Equal("Work", _root.FsmEnabled);

        _root.SendEvent("SLEEP");
        // No tick lies between: the event runs through Work's Tired state, up to Main and into
        // Sleep before SendEvent returns.
        Assert.Equal(("Sleep", "ToSleep"), (_root.FsmEnabled, StateOf("Person")));
        _root.Disable();
        Assert.Equal(("Main", false), (_root.FsmEnabled, _root.IsEnabled));
        Assert.Empty(_test.Errors);
    }

    [Fact]
    public void Coming_and_going_between_machines_allocates_nothing()
    {
        _root.Enable();
        // The first ten seconds let one-time allocations happen. The ten that are measured hold
        // many rounds between Main and Work, so even one object per round would show.
        Tick(100);
        _test.Host.RunFrame(0);
        var before = GC.GetAllocatedBytesForCurrentThread();
        Tick(100);
        Assert.Equal(before, GC.GetAllocatedBytesForCurrentThread());
    }

    [Fact]
    public void Only_the_first_enabled_machine_below_is_ticked_and_gets_events()
    {
        var (work, sleep) = (Below("Work"), Below("Sleep"));
        _root.Enable();
        // Sleep is enabled first, yet Work gets the tick: what counts is the order in the tree,
        // not the order of the calls.
        sleep.Enable();
        work.Enable();
        Tick(1);
        Assert.Equal(("Start", null), (StateOf("Work"), StateOf("Sleep")));
        work.Disable();
        Tick(1);
        Assert.Equal("Start", StateOf("Sleep"));

        // Events still go down the tree when the machine at its top is disabled.
        sleep.Disable();
        work.Enable();
        Tick(1);
        _root.Object.Get<StateMachine>()!.Enabled = false;
        _root.SendEvent("SLEEP");
        Assert.False(work.IsEnabled);
    }

    [Fact]
    public void A_tree_that_waits_is_left_alone_until_its_time_or_an_event()
    {
        var (top, sleep) = (_root.Object.Get<StateMachine>()!, Below("Sleep"));
        var breaths = new List<string>();
        // The list becomes the Owner of the machines, where Breathe looks for it. It has to be set
        // before the Dream state is entered.
        _root.SetReferences(breaths);
        _root.Enable();
        sleep.Enable();
        Tick(5);
        _root.SendEvent("SLEEP");
        Tick(2);
        // Sleep's timeout of 60 seconds began a few ticks ago, so the top machine has nothing to
        // do until nearly a minute from now.
        Assert.InRange(top.NextTurn - _test.Host.Container.Resolve<IClock>().Time, 59, 60);

        // Who says nothing about his next turn has one in every frame.
        _root.SendEvent("DREAM");
        Assert.Equal(0, top.NextTurn);
        Tick(5);
        Assert.Equal(5, breaths.Count);
    }

    [Fact]
    public void Variables_are_set_by_name_and_a_missing_one_is_reported_once_for_each_machine()
    {
        _root.SetGlobal("mood", 3);
        _root.SetGlobal("mood", 4);
        // Mood exists in Main alone, so Work answers with the default 0. Reading a, b and c gives
        // the defaults of their types.
        Assert.Equal((4, 0, null, false, 0f), (_root.Get<int>("mood"), Below("Work").Get<int>("mood"), _root.Get<string>("a"), _root.Get<bool>("b"), _root.Get<float>("c")));
        Assert.Equal(
            ["Fsm Work has no variable named mood", "Fsm Sleep has no variable named mood", "Fsm Person has no variable named a"],
            _test.Errors.Take(3));
        // Two children without mood and the three unknown names make 5; neither the second
        // SetGlobal nor the read from Work reports mood again.
        Assert.Equal(5, _test.Errors.Count);
    }

    /// <summary>
    /// A child machine sits on an object named after the part behind the dot, so Test.Work is found
    /// as Work.
    /// </summary>
    private Fsm Below(string name) => _root.Object.Find(name)!.Get<Fsm>()!;

    private string? StateOf(string name) => (name == "Person" ? _root : Below(name)).Object.Get<StateMachine>()!.State?.Name;

    private void Tick(int times)
    {
        for (var i = 0; i < times; i++)
        {
            // The frame moves the clock on before the machines are ticked by hand.
            _test.Host.RunFrame(0.1f);
            _root.Tick(0.1f);
        }
    }
}

/// <summary>Tells the machine's owner of each update.</summary>
public sealed class Breathe : StateAction
{
    /// <summary>
    /// An action that does not finish is updated in each tick for as long as its state lasts.
    /// </summary>
    public override bool Finishes => false;

    public override void OnUpdate(StateMachine machine, float seconds) => ((List<string>)machine.Owner!).Add("breath");
}
