/*
 * Loads the machine files through a headless host and checks their content as data, without
 * running a machine. The library reports names that do not exist, and States lists the states of
 * all machines for the search for endless circles. That search goes from state to state through
 * LeadsBackAtOnce, which asks NextAtOnce where a state can lead without time passing. Texts and
 * hours are checked on the raw JSON instead.
 */
using Autofac;
using Gatehouse.Engine;
using Gatehouse.Engine.Files;
using Gatehouse.Engine.Hosts;
using Gatehouse.Engine.Machines;
using Gatehouse.Engine.Machines.Actions;
using Gatehouse.Prison.People.Workers.Actions;
using Newtonsoft.Json.Linq;
using Xunit;

namespace Gatehouse.Prison.Tests.People;

/// <summary>What every machine file must keep, whoever edits it.</summary>
public sealed class MachineContentTests : IDisposable
{
    private readonly HeadlessHost _host = new(new Clock(), ContentFolder.Find(), Libraries.All);
    private readonly MachineLibrary _library;

    public MachineContentTests() => _library = _host.Container.Resolve<MachineLibrary>();

    /// <summary>
    /// Evaluated anew at each use; the machine is kept beside its state so that a failure can name
    /// it.
    /// </summary>
    private IEnumerable<(MachineDefinition Machine, MachineState State)> States =>
        from file in _library.Files
        from machine in file.Machines
        from state in machine.States
        select (machine, state);

    public void Dispose() => _host.Dispose();

    [Fact]
    public void Everything_that_a_machine_file_names_exists()
    {
        // An empty library has no mistakes either, so a least number of files is asked for first.
        Assert.True(_library.Files.Count() >= 18);
        Mistakes.AssertNone(_library.Mistakes);
    }

    /// <summary>
    /// A null means that the action finds nothing wrong with that kind. Single also demands exactly
    /// one file for each kind.
    /// </summary>
    [Theory]
    [InlineData("Prisoner", "is nothing that a Prisoner can do")]
    [InlineData("Zone", "is nothing that a Zone can do")]
    [InlineData("Janitor", null)]
    [InlineData("Guard", null)]
    public void Only_staff_can_do_what_staff_does(string kind, string? mistake) =>
        Assert.Equal(mistake, new IsProcessing().FindMistake(_library.Files.Single(file => file.Kind == kind)));

    [Fact]
    public void No_circle_of_states_runs_without_time_passing()
    {
        foreach (var (machine, start) in States)
        {
            var round = new List<MachineState>();
            // Arguments are evaluated from left to right, so the search has filled the round
            // before the message lists it.
            Assert.False(LeadsBackAtOnce(start, start, round), $"{machine.Name}: {string.Join(" > ", round.Select(state => state.Name))}");
        }
    }

    [Fact]
    public void Texts_and_hours_that_actions_name_exist()
    {
        var content = ContentFolder.Find();
        var texts = DataFile.Read(content, "texts/en.json");
        var hours = DataFile.Read(content, "settings.json")["ScheduleService.Settings"]!["scheduleEntries"]!.Select(entry => (string?)entry["id"]);
        var actions = from folder in new[] { "machines", "tutorials" }
                      from file in content.Names(folder, ".json")
                      from values in DataFile.Read(content, $"{folder}/{file}.json").Descendants().OfType<JObject>()
                      select values;
        foreach (var values in actions)
        {
            // A missing key gives null and is passed over, as is a value that starts with a dollar
            // sign, since it is no literal key to look up.
            if ((string?)values["MessageKey"] is { } key and not ['$', ..])
            {
                var sheet = (string?)values["MessageSheet"] ?? "MESSAGES";
                Assert.True(texts[sheet]?[key] is not null, $"There is no text \"{sheet}/{key}\"");
            }

            if ((string?)values["EventName"] is { } hour and not ['$', ..])
            {
                Assert.Contains(hour, hours);
            }
        }
    }

    /// <summary>
    /// Searches depth first, with the round holding the path so far. For A to B to C to A it
    /// returns true with A, B, C left in it. A state already on the path is not entered again,
    /// which ends the recursion in circles that miss the wanted state; those are found when the
    /// search starts inside them.
    /// </summary>
    private static bool LeadsBackAtOnce(MachineState state, MachineState wanted, List<MachineState> round)
    {
        round.Add(state);
        foreach (var next in NextAtOnce(state))
        {
            if (next == wanted || (!round.Contains(next) && LeadsBackAtOnce(next, wanted, round)))
            {
                return true;
            }
        }

        // A dead end is taken off the path, so that the round names only the states of the circle.
        round.Remove(state);
        return false;
    }

    /// <summary>Where the answers to the state's questions lead, and its end when nothing in it takes time.</summary>
    private static IEnumerable<MachineState> NextAtOnce(MachineState state)
    {
        // A state that takes time can still be left at once by an answer, but its finished event
        // comes later and so does not count. Events that lead nowhere give null, which OfType
        // drops.
        string[] events = state.TakesTime ? ["YES", "NO"] : ["YES", "NO", StateMachine.FinishedEvent];
        return events.Concat(state.Actions.OfType<RandomEvent>().SelectMany(action => action.SentEvents))
            .Select(state.Next).OfType<MachineState>();
    }
}
