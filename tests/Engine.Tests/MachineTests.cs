/*
 * Runs small state machines written as JSON and checks when they change state, which actions are
 * entered and left, and what is reported. Machine() writes the machine file, loads a scene with
 * two objects that use it and returns the machine of the first. Say adds its texts to the list
 * that is the machine's Owner, so the order in _said is the order of entering and leaving. The
 * machines are on manual update: a test calls UpdateOnce to have the start state entered, and runs
 * frames of the host as well where time has to pass.
 */
using Gatehouse.Engine.Hosts;
using Gatehouse.Engine.Machines;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Wiring;
using Xunit;

namespace Gatehouse.Engine.Tests;

public sealed class MachineTests : IDisposable
{
    private readonly TestHost _test = new();
    /// <summary>
    /// The Owner of the machines under test, filled by Say. It starts empty in each test, since
    /// xUnit makes a new instance of the class for each.
    /// </summary>
    private readonly List<string> _said = [];

    public void Dispose() => _test.Dispose();

    [Fact]
    public void The_start_state_is_entered_at_the_first_update_and_earlier_events_wait_for_it()
    {
        var machine = Machine("""
            "A": {"do": [["Say", {"text": "a"}]], "on": {"GO": "B"}},
            "B": {"do": [["Say", {"text": "b"}]], "on": {}}
            """);
        // No state is entered yet, so the event is kept. The update then enters A and follows GO
        // to B in one go.
        machine.SendEvent("GO");
        Assert.Null(machine.State);
        machine.UpdateOnce(0);
        Assert.Equal(["a", "leave a", "b"], _said);

        // A disabled machine leaves its state and begins at A again once it is enabled and
        // updated. This GO is not kept: otherwise "leave a" and "b" would follow the two entries
        // from index 3 on.
        machine.Enabled = false;
        machine.SendEvent("GO");
        machine.UpdateOnce(0);
        machine.Enabled = true;
        machine.UpdateOnce(0);
        Assert.Equal(["leave b", "a"], _said[3..]);
    }

    [Fact]
    public void An_event_from_an_action_takes_effect_right_after_it()
    {
        var machine = Machine("""
            "A": {"do": [["Say", {"text": "a", "event": "GO"}], ["Say", {"text": "never"}]], "on": {"GO": "B"}},
            "B": {"do": [["Say", {"text": "b"}]], "on": {}}
            """);
        // Say sends GO while A is still being entered. The second Say is then neither entered nor
        // left, so the list has no "never" and no "leave never".
        machine.UpdateOnce(0);
        Assert.Equal(["a", "leave a", "b"], _said);
    }

    [Fact]
    public void Events_lead_to_and_fro_for_ever_without_an_update()
    {
        var machine = Machine("""
            "A": {"do": [], "on": {"GO": "B"}},
            "B": {"do": [], "on": {"GO": "A"}}
            """);
        machine.UpdateOnce(0);
        // An odd number ends in B: the first event leads there, the second back to A, and the
        // 1001st to B again. So many switches without an update are no endless round, because each
        // is set off from outside.
        for (var i = 0; i < 1001; i++)
        {
            machine.SendEvent("GO");
        }

        Assert.Equal("B", machine.State?.Name);
    }

    [Fact]
    public void Finished_comes_at_the_update_after_all_actions_are_done()
    {
        var machine = Machine("""
            "A": {"do": [["Wait", {"seconds": 0.2}], ["Say", {"text": "a"}]], "on": {"FINISHED": "B"}},
            "B": {"do": [["Timeout", {"min": 0.1, "max": 0.2}]], "on": {"TIMEOUT": "C"}},
            "C": {"do": [], "on": {"FINISHED": "A"}}
            """);
        string Next()
        {
            _test.Host.RunFrame(0.1f);
            machine.UpdateOnce(0.1f);
            return machine.State!.Name;
        }

        // The first update enters A, two more steps of 0.1 s use up the wait of 0.2 s, and
        // FINISHED comes at the fourth.
        Assert.Equal(["A", "A", "A", "B"], Enumerable.Range(0, 4).Select(_ => Next()));
        // The timeout lies anywhere between 0.1 and 0.2 s, so the number of further steps in B
        // varies and they are skipped. C has no actions and is finished at the update after it was
        // entered.
        Assert.Equal(["C", "A"], Enumerable.Range(0, 6).Select(_ => Next()).SkipWhile(name => name == "B").Take(2));
    }

    [Fact]
    public void Own_steps_win_over_general_ones_and_only_they_enter_a_state_anew()
    {
        var machine = Machine("""
            "A": {"do": [["Say", {"text": "a"}]], "on": {"GO": "B"}},
            "B": {"do": [["Say", {"text": "b"}]], "on": {"AGAIN": "B"}}
            """, """{"GO": "A", "HOME": "A"}""");
        machine.UpdateOnce(0);
        // HOME leads from A to A by the general steps and does nothing. GO takes A's own step to
        // B, AGAIN enters B anew by its own step, and NOBODY is passed over without an error. The
        // second GO finds no step in B and takes the general one to A, where HOME again does
        // nothing.
        foreach (var name in new[] { "HOME", "GO", "AGAIN", "NOBODY", "GO", "HOME" })
        {
            machine.SendEvent(name);
        }

        // Keeps the one-letter texts of entering and drops those of leaving, such as "leave a".
        Assert.Equal(["a", "b", "b", "a"], _said.Where(text => text.Length == 1));
        Assert.Empty(_test.Errors);
    }

    [Fact]
    public void A_round_without_end_stops_the_machine_and_names_its_states()
    {
        var machine = Machine("""
            "A": {"do": [["Say", {"text": "a", "event": "GO"}]], "on": {"GO": "B"}},
            "B": {"do": [["Say", {"text": "b", "event": "GO"}]], "on": {"GO": "A"}}
            """);
        // Each state sends GO as it is entered, so this one update would never end. The machine
        // switches itself off instead and reports the round once.
        machine.UpdateOnce(0);
        Assert.False(machine.Enabled);
        Assert.Contains("A > B > A", Assert.Single(_test.Errors));
    }

    [Fact]
    public void An_action_may_end_its_machine_on_the_way_out()
    {
        var machine = Machine("""
            "A": {"do": ["EndOnExit", ["Say", {"text": "a"}]], "on": {"GO": "B"}},
            "B": {"do": [["Say", {"text": "b"}]], "on": {}}
            """);
        machine.UpdateOnce(0);
        // Leaving A runs EndOnExit first, which disables the machine in the middle of the switch.
        // B is then not entered, and "leave a" is said only once, although both the switch and the
        // disabling leave A.
        machine.SendEvent("GO");
        Assert.Equal(["a", "leave a"], _said);
        Assert.Equal((false, null), (machine.Enabled, machine.State));
    }

    [Fact]
    public void Machines_share_their_actions_but_not_what_these_remember()
    {
        const string States = """
            "A": {"do": [["Say", {"text": "$word"}], ["Wait", {"seconds": 0.3}]], "on": {"FINISHED": "B"}},
            "B": {"do": [["Say", {"text": "b"}]], "on": {}}
            """;
        var first = Machine(States, variables: """{"word": {"type": "string", "value": "hello"}}""");
        var second = first.Object.Scene!.Roots[1].Get<StateMachine>()!;
        // Machine() gives an owner to the first machine only, and Say can't do without one.
        second.Owner = _said;
        second.Variable<string>("word")!.Value = "there";
        Assert.Same(first.Definition, second.Definition);
        Assert.Null(first.Variable<string>("none"));

        // The first machine gets three updates: it enters A, its wait ends, and FINISHED leads to
        // B. The second gets two and is therefore still in A. If the shared Wait kept the time
        // itself, the two would disturb each other.
        foreach (var machine in new[] { first, second, first, first, second })
        {
            machine.UpdateOnce(0.2f);
            _test.Host.RunFrame(0.2f);
        }

        Assert.Equal(("B", "A"), (first.State!.Name, second.State!.Name));
        Assert.Equal(["hello", "there", "leave hello", "b"], _said);
    }

    [Fact]
    public void A_machine_that_updates_itself_runs_with_the_scene_and_errors_keep_it_going()
    {
        var machine = Machine("""
            "A": {"do": [["Fail", {}]], "on": {"FINISHED": "B"}},
            "B": {"do": [["Say", {"text": "b"}]], "on": {}}
            """);
        // From here on the frames of the host update the machine. Fail throws on entering, which
        // is reported but counts as finished, so that FINISHED still leads to B.
        machine.IsManualUpdate = false;
        _test.Host.Run(0.1);
        Assert.Equal(["b"], _said);
        Assert.Contains("Fail in state A", Assert.Single(_test.Errors));
    }

    [Fact]
    public void States_switch_the_first_object_of_a_name()
    {
        var machine = Machine("""
            "A": {"do": [["ShowChildObjects", {"objectNames": ["Sign", "None"]}]], "on": {"GO": "B"}},
            "B": {"do": [["EnableChildObjects", {"objectNames": ["None", "Sign"], "onEnter": false, "onExit": true}]], "on": {"GO": "C"}},
            "C": {"do": [["DisableChildObjects", {"objectNames": ["First"]}]], "on": {}}
            """);
        // The first Sign lies inside Box, which is added before the second Sign. The search goes
        // into Box first and so finds the deeper one.
        SceneObject[] signs = [Sign(Sign(machine.Object, "Box")), Sign(machine.Object)];
        machine.UpdateOnce(0);
        Assert.Equal([true, false], signs.Select(sign => sign.Active));
        // Leaving A hides the Sign that it showed, and B does not touch it on entering because of
        // "onEnter": false. ShowChildObjects lets the missing "None" pass without an error.
        machine.SendEvent("GO");
        Assert.False(signs[0].Active);
        Assert.Empty(_test.Errors);
        // Leaving B switches the Sign on, although "None" stands before it in the list and is
        // reported. C names First, the machine's own object, so the search takes in that object
        // too.
        machine.SendEvent("GO");
        Assert.Equal((true, false), (signs[0].Active, machine.Object.Active));
        Assert.Equal("Unable to find object with name None under First", Assert.Single(_test.Errors));

        static SceneObject Sign(SceneObject parent, string name = "Sign")
        {
            var made = new SceneObject(name) { Active = false };
            made.SetParent(parent);
            return made;
        }
    }

    [Fact]
    public void Staying_in_a_state_allocates_nothing()
    {
        var machine = Machine("""
            "A": {"do": [["Timeout", {"seconds": 0.5}]], "on": {"TIMEOUT": "B"}},
            "B": {"do": [["Wait", {"seconds": 0.5}]], "on": {"FINISHED": "A"}}
            """);
        void Run()
        {
            for (var i = 0; i < 200; i++)
            {
                _test.Host.RunFrame(HeadlessHost.FrameTime);
                machine.UpdateOnce(HeadlessHost.FrameTime);
            }
        }

        // The first run is there to warm up, so that what is allocated only once is over before
        // the count is taken. The second must not allocate a byte, including any switches between
        // A and B that fall into it.
        Run();
        var before = GC.GetAllocatedBytesForCurrentThread();
        Run();
        Assert.Equal(before, GC.GetAllocatedBytesForCurrentThread());
    }

    [Fact]
    public void Every_mistake_in_a_machine_file_is_reported_with_its_line()
    {
        _test.Content("machines/Wrong.json", """
            {"kind": "Test", "class": "Nothing", "update": "manual", "machines": [
              {"machine": "Wrong.Main", "any": {"BACK": "Strt"}, "start": "Start",
               "variables": {"word": "text"},
               "states": {
                "Start": {"do": ["Sai", ["Say"]], "on": {"FINISHED": "Ask"}},
                "Ask": {"do": [["Timeout", {"secnds": 1}]], "on": {"FINISHED": "Start", "TIMEUOT": "Start"}},
                "Choose": {"do": [["RandomEvent", {"weights": {"YES": 1, "NO": 1}}]], "on": {"YES": "Start", "NOO": "Start"}},
                "Talk": {"do": [["Say", {"text": "$wrd", "event": "HELO"}], ["Wait", {"seconds": "long"}]], "onn": {}},
                "Rest": 1, "Eat": {"do": {"Say": {}}, "on": {"FINISHED": [7]}}}}]}
            """);
        _test.Host.Container.Inject(this);
        // The name is misspelt on purpose and brings the last of the expected lines.
        Library!.Find("Wrong.Mein");

        string[] expected =
        [
            "Wrong.json:1: there is no component \"Nothing\"",
            "Wrong.json:3: there is no type \"text\" of variables",
            "Wrong.json:5: there is no action \"Sai\". Did you mean \"Say\"?",
            "Wrong.json:5: an action is written \"Name\", or [\"Name\", {its values}]",
            "Wrong.json:6: Timeout has no value \"secnds\". Did you mean \"Seconds\"?",
            "Wrong.json:6: Timeout needs a time",
            "Wrong.json:8: there is no \"onn\" here",
            "Wrong.json:8: Wrong.Main has no variable \"wrd\"",
            "Wrong.json:8: \"long\" can't be read as a number",
            "Wrong.json:9: an object in braces is expected here, not Integer",
            "Wrong.json:9: a list in brackets is expected here, not Object",
            "Wrong.json:9: there is no state \"[",
            "Wrong.json:2: there is no state \"Strt\". Did you mean \"Start\"?",
            "Wrong.json:6: \"Ask\" waits for FINISHED, but Timeout never finishes",
            "Wrong.json:7: \"Choose\" does not wait for \"NO\", which RandomEvent sends. Did you mean \"NOO\"?",
            "Wrong.json:8: no event leads to the state \"Talk\"",
            "Wrong.json:6: nothing sends the event \"TIMEUOT\". Did you mean \"TIMEOUT\"?",
            "Wrong.json:8: no state waits for the event \"HELO\"",
            "There is no state machine \"Wrong.Mein\". Did you mean \"Wrong.Main\"?",
        ];
        // Each text need only be a part of some error, in any order, and further errors do not
        // fail the test. A failure shows the missing texts first and then the errors that did
        // come.
        var missing = expected.Where(text => !_test.Errors.Any(error => error.Contains(text, StringComparison.Ordinal)));
        Assert.True(!missing.Any(), string.Join("\n", missing.Append("but:").Concat(_test.Errors)));
    }

    /// <summary>
    /// Null until a test calls Container.Inject(this).
    /// </summary>
    [Inject]
    internal MachineLibrary? Library { get; private set; }

    /// <summary>
    /// Takes the states without the braces around them, but the general steps and the variables
    /// with theirs. One state has to be named "A", because the machine starts there.
    /// </summary>
    private StateMachine Machine(string states, string any = "{}", string variables = "{}")
    {
        // Names the events that the tests send by hand, optionally with a word on where they come
        // from. The library reports events that nothing sends, as it does with "TIMEUOT" above.
        _test.Content("machines/events.txt", "GO from a test\nHOME\nAGAIN");
        _test.Content("machines/Test.json", $$"""
            {"kind": "Test", "class": "Probe", "update": "manual", "machines": [
              {"machine": "Test.Main", "variables": {{variables}}, "any": {{any}}, "start": "A", "states": { {{states}} } }]}
            """);
        var scene = _test.Load("""
            {"objects": [
              {"name": "First", "components": {"StateMachine": {"machine": "Test.Main", "isManualUpdate": true}}},
              {"name": "Second", "components": {"StateMachine": {"machine": "Test.Main", "isManualUpdate": true}}}]}
            """);
        var machine = scene.Roots[0].Get<StateMachine>()!;
        machine.Owner = _said;
        return machine;
    }
}

/// <summary>Says on entering and leaving its state to the machine's owner, and may send an event.</summary>
public sealed class Say : StateAction
{
    /// <summary>
    /// Holds a plain text or the name of a variable such as "$word". It is looked up in the given
    /// machine at each use, because machines share this action.
    /// </summary>
    [Field]
    public Parameter<string> Text { get; init; }

    [Field]
    public string Event { get; init; } = "";

    /// <summary>
    /// Tells the check of a machine file what is sent without running it, which is how "HELO" above
    /// is noticed.
    /// </summary>
    public override IEnumerable<string> SentEvents => [Event];

    /// <summary>
    /// Notes the text before sending, so that it stands ahead of all that the event sets off.
    /// </summary>
    public override void OnEnter(StateMachine machine)
    {
        ((List<string>)machine.Owner!).Add(Text.In(machine)!);
        if (Event.Length > 0)
        {
            machine.SendEvent(Event);
        }

        Finish(machine);
    }

    public override void OnExit(StateMachine machine) => ((List<string>)machine.Owner!).Add("leave " + Text.In(machine));
}

public sealed class EndOnExit : StateAction
{
    public override void OnExit(StateMachine machine) => machine.Enabled = false;
}

public sealed class Fail : StateAction
{
    /// <summary>
    /// Throws without calling Finish, so the state can only go on if the machine itself takes the
    /// failed action as done.
    /// </summary>
    public override void OnEnter(StateMachine machine) => throw new InvalidOperationException("it fails");
}
