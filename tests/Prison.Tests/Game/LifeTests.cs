/*
 * Runs a prison without a window through PlayedGame and checks that its people neither freeze,
 * leap nor disagree with the places they hold. The long theory steps the host frame by frame,
 * measures each step with CheckStep, and at every look lets CheckState compare a person with the
 * look before. The two methods keep their memory by person id in _places and _states. The
 * remaining tests arrange a line, a fight or a release at a chosen hour, let the game run on, and
 * compare the prisoners' states with those expected.
 */
using System.Numerics;
using Gatehouse.Engine.Machines;
using Gatehouse.Prison.Data;
using Gatehouse.Prison.People;
using Gatehouse.Prison.People.Prisoners;
using Gatehouse.Prison.People.Workers;
using Gatehouse.Prison.World.Time;
using Gatehouse.Prison.World.Zones;
using Xunit;

namespace Gatehouse.Prison.Tests.Game;

/// <summary>Lets a prison live for days, and looks for anybody who gets stuck or leaps.</summary>
public sealed class LifeTests : IDisposable
{
    private const int Days = 10;
    /// <summary>
    /// CheckState adds this amount for each unchanged look, so the limits below are only measured
    /// in steps of half an hour.
    /// </summary>
    private const float HoursBetweenLooks = 0.5f;

    /// <summary>As many as a slow machine shows in half an hour of the prison.</summary>
    private const int FramesBetweenLooks = 150;

    /// <summary>A night's sleep and a stay in isolation end after that.</summary>
    private const float LongestHours = 9;

    /// <summary>Whatever else somebody does, he gives up after a minute, which is four hours.</summary>
    private const float UsualHours = 4.5f;

    /// <summary>Metres from one frame to the next. Whoever gets onto a seat or a stretcher comes from nearer.</summary>
    private const float LongestStep = 2.5f;

    /// <summary>
    /// Compared with the end of the text from Describe, which is the machine's object name, a dot
    /// and the state name. After a renaming in the game the shorter UsualHours would apply.
    /// </summary>
    private static readonly string[] LongStates = ["Sleep.Lie", "Isolation.Serve"];

    /// <summary>
    /// xUnit creates the class anew for each case, so every case has its own game and empty
    /// dictionaries.
    /// </summary>
    private readonly PlayedGame _game = new("PRISON_00");
    /// <summary>
    /// The text holds state and position together, and the hours say how long both have stayed the
    /// same.
    /// </summary>
    private readonly Dictionary<int, (string State, float Hours)> _states = [];
    private readonly Dictionary<int, Vector2> _places = [];

    /// <summary>
    /// Closing also hands the collected warnings to Mistakes.AssertNone, so a test can fail here
    /// after its own assertions have passed.
    /// </summary>
    public void Dispose() => _game.Dispose();

    /// <summary>
    /// The number of inmates is an upper limit: the test only removes prisoners and never adds any
    /// to reach it.
    /// </summary>
    [Theory]
    [InlineData("PRISON_00", 6)]
    [InlineData("PRISON_00", 24)]
    [InlineData("PRISON_00", 36)]
    [InlineData("PRISON_01", 48)]
    public void Everybody_always_has_something_to_do_and_a_place_of_his_own(string prison, int inmates)
    {
        // Travelling restarts the game, and Get asks the active scene, so the services are fetched
        // only afterwards.
        _game.Travel(prison);
        var prisoners = _game.Get<PrisonersSystem>();
        while (prisoners.Prisoners.Count > inmates)
        {
            prisoners.Remove(prisoners.Prisoners[^1]);
        }

        var people = _game.Get<PeopleSystem>();
        // Ten days of 24 hours at half an hour each make 480 looks, or 72,000 frames.
        for (var look = 0; look < Days * 24 / HoursBetweenLooks; look++)
        {
            for (var i = 0; i < FramesBetweenLooks; i++)
            {
                // 15 seconds times 0.5 hours, divided by 150 frames, gives frames of 0.05 seconds.
                _game.Host.RunFrame(PlayedGame.SecondsInHour * HoursBetweenLooks / FramesBetweenLooks);
                foreach (var person in people.PeopleInScene.Where(static person => person.Fsm is { IsEnabled: true }))
                {
                    CheckStep(person);
                }
            }

            // CheckState needs a position, which only somebody with a view has.
            foreach (var person in people.PeopleInScene.Where(person => person.View is not null))
            {
                CheckState(person);
                // Holding no place is fine, but a place that somebody holds must carry his id.
                Assert.True(person.Slots.Slot is not { } slot || slot.PersonId == person.Id, $"{Describe(person)} has lost his place");
            }

            foreach (var slot in _game.Get<ZonesSystem>().ZonesInScene.SelectMany(zone => zone.Slots.Slots))
            {
                // The same rule from the other side: a taken place must belong to somebody who can
                // be found and who holds this very place. If Find returns null, the comparison is
                // false and the test fails.
                Assert.True(slot.IsFree || people.Find(slot.PersonId)?.Slots.Slot == slot, $"{slot.PersonId} is not there, but keeps a place in {slot.OwnerZone.Id}");
            }
        }
    }

    [Fact]
    public void Whoever_waits_for_a_doctor_misses_neither_meals_nor_sleep_nor_his_release()
    {
        var prisoners = _game.Get<PrisonersSystem>().Prisoners;
        FireAll(PeopleType.Doctor);
        foreach (var prisoner in prisoners)
        {
            // Without doctors nobody can treat this low health, so the line for them lasts.
            prisoner.Necesities.Find(NecesityType.Health).SetValue(20);
        }

        CheckLine(1157, hoursLater: 0.7f, PrisonerFsmState.Eat);
        CheckLine(2057, hoursLater: 4, PrisonerFsmState.Sleep);

        foreach (var prisoner in prisoners)
        {
            prisoner.PrisonerModel.DaysInPrison = 99;
        }

        // The four hours after 2057 lead past midnight, so this waits for the next morning and
        // does not hold at once.
        _game.WaitUntil(() => _game.Get<TimeService>().GameTime >= 857, 24 * PlayedGame.SecondsInHour);
        // The array fixes who was a patient now. A lazy query would be asked again after the
        // release, find nobody in that state, and let the last check pass on nothing.
        var patients = prisoners.Where(static prisoner => prisoner.State == PrisonerFsmState.MedicalAttention).ToArray();
        // Somebody with a place and somebody in the line must both be among the patients, or the
        // release would be checked for one kind only.
        Assert.Contains(patients, static prisoner => prisoner.Slots.Slot is not null);
        Assert.Contains(patients, static prisoner => prisoner.Queue.Queue is not null);
        _game.PlayHours(0.3f);
        Assert.All(patients, static prisoner => Assert.Equal(PrisonerFsmState.Exit, prisoner.State));

        void CheckLine(int time, float hoursLater, PrisonerFsmState then)
        {
            _game.WaitUntil(() => _game.Get<TimeService>().GameTime >= time, 24 * PlayedGame.SecondsInHour);
            // Fixed before time goes on, because those who leave the line for a meal or for bed
            // are the ones to check.
            var line = prisoners.Where(static prisoner => prisoner.Queue.Queue is not null).ToArray();
            Assert.NotEmpty(line);
            _game.PlayHours(hoursLater);

            // Whoever lacks too much besides breaks down, and is taken away.
            Assert.All(line.Where(static prisoner => !prisoner.Necesities.IsAngry), prisoner => Assert.Equal(then, prisoner.State));
        }
    }

    [Fact]
    public void Whoever_still_waits_for_a_shower_at_the_hour_of_his_release_goes_home_without_it()
    {
        // The upper bound matters when the clock already stands later in the day: the wait then
        // lasts until the next morning.
        _game.WaitUntil(() => _game.Get<TimeService>().GameTime is >= 900 and < 905, 24 * PlayedGame.SecondsInHour);
        // Being in the shower state without a place means that he still waits for one.
        var line = _game.Get<PrisonersSystem>().Prisoners.Where(static prisoner => prisoner is { State: PrisonerFsmState.Shower, Slots.Slot: null }).ToArray();
        Assert.NotEmpty(line);
        Array.ForEach(line, static prisoner => prisoner.PrisonerModel.DaysInPrison = 99);
        _game.PlayHours(0.5f);
        Assert.All(line, static prisoner => Assert.Equal(PrisonerFsmState.Exit, prisoner.State));
    }

    [Fact]
    public void Whoever_is_hurt_in_a_fight_at_the_hour_of_his_release_goes_home_afterwards()
    {
        FireAll(PeopleType.Guard);
        var time = _game.Get<TimeService>();
        PrisonerController? victim = null;
        // The condition also chooses the victim: within these hours it searches on every frame and
        // stops at the first prisoner who can be attacked.
        _game.WaitUntil(
            () => time.GameTime is > 900 and < 930
                && (victim = _game.Get<PrisonersSystem>().Prisoners.FirstOrDefault(static prisoner => prisoner.CanBeAttacked(attackerId: 0))) is not null,
            24 * PlayedGame.SecondsInHour);
        victim!.PrisonerModel.DaysInPrison = 99;
        victim.Necesities.Find(NecesityType.Health).SetValue(20);
        // The event puts him into the defence without a real attacker, so he stays there until the
        // test sends the end of the attack.
        victim.SendEvent("DEFENSE_SUB_FSM_ENTER");
        // Passes the hour of release while he is still defending himself, which the next assertion
        // confirms.
        _game.WaitUntil(() => time.GameTime > 1000, 2 * PlayedGame.SecondsInHour);
        Assert.Equal(PrisonerFsmState.Defense, victim.State);
        victim.SendEvent("ATTACK_FINISHED");
        _game.PlayHours(0.6f);
        Assert.Equal(PrisonerFsmState.Exit, victim.State);
    }

    [Theory]
    [InlineData(845, 100)]
    [InlineData(1435, 100)]
    [InlineData(1000, 20)]
    public void Whoever_finds_no_room_in_a_line_leaves_room_for_those_behind_him(int time, int health)
    {
        _game.Get<TimeService>().SetGameTime(time);
        _game.Close();
        // Everything fetched before Close belongs to a disposed host, so the prisoners are looked
        // up after this.
        _game.Open();
        var prisoners = _game.Get<PrisonersSystem>().Prisoners;
        foreach (var prisoner in prisoners)
        {
            prisoner.Necesities.Find(NecesityType.Health).SetValue(health);
        }

        for (var look = 0; look < 16; look++)
        {
            _game.PlayHours(0.1f);
            var standing = prisoners.Where(static prisoner => prisoner.View is { IsMoving: false }).ToArray();
            // Everybody counts himself at distance zero, hence at least 1. A limit of 3 allows two
            // others within 0.3 metres.
            Assert.All(standing, prisoner => Assert.InRange(
                standing.Count(other => Vector3.Distance(other.View!.Position, prisoner.View!.Position) < 0.3f), 1, 3));
        }
    }

    private void FireAll(PeopleType kind)
    {
        var workers = _game.Get<WorkersSystem>();
        while (workers.GetWorkersHiredCount(kind) > 0)
        {
            workers.Fire(kind);
        }
    }

    private void CheckStep(PeopleController person)
    {
        var place = new Vector2(person.View!.Position.X, person.View.Position.Z);
        // Somebody new is compared with his own place, which gives a first step of zero.
        var step = Vector2.Distance(place, _places.GetValueOrDefault(person.Id, place));
        Assert.True(step < LongestStep, $"{Describe(person)} and has leapt {step} metres");
        _places[person.Id] = place;
    }

    private void CheckState(PeopleController person)
    {
        var (state, position) = (Describe(person), person.View!.Position);
        // An unknown id gives a null text, which matches no state, so the first look counts zero
        // hours.
        var (before, hours) = _states.GetValueOrDefault(person.Id);
        // Any change of state or position starts again at zero. With the usual limit, nine
        // unchanged looks after the first make 9 × 0.5 = 4.5 hours, which is no longer below it.
        hours = before == $"{state} at {position}" ? hours + HoursBetweenLooks : 0;
        _states[person.Id] = ($"{state} at {position}", hours);

        // Staff rests until there is work: in the state "Rest" of a machine that is called "Idle".
        var limit = person is WorkerController && state.EndsWith("Idle.Rest", StringComparison.Ordinal) ? float.MaxValue
            : LongStates.Any(state.EndsWith) ? LongestHours
            : UsualHours;
        Assert.True(hours < limit, $"{state} at {position} since {hours} hours, at {_game.Get<TimeService>().GameTime}. Only staff in \"Idle.Rest\" may be.");
        // Workers pass, since only a prisoner matches the pattern.
        Assert.False(
            person is PrisonerController prisoner && prisoner.Necesities.Find(NecesityType.Hygiene).IsBelowThreshold,
            $"{state}, and found no room in the showers for days");
    }

    private static string Describe(PeopleController person)
    {
        // Machines can be nested, and the innermost one tells what he is really doing. The caller
        // must pass somebody who has a machine.
        var machine = person.Fsm!.Deepest;
        return $"{person.Model.Type} {person.Id} is in {machine.Object.Name}.{machine.Object.Get<StateMachine>()!.State?.Name}";
    }
}
