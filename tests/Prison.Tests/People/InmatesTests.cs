/*
 * Plays a running prison and checks what happens to its inmates: arrival by bus, needs, fights,
 * isolation, breakdowns, saving and going home. xUnit makes a new instance for every test and
 * theory row, so each has its own game, which Dispose ends. Tests set the clock, bring people in
 * through SpawnBus or MoveIn, let time pass, and then read the state of prisoners and services.
 * Time passes in two ways: PlayHours and Until play the game on, while GoAway simulates an absence
 * of some seconds. Clock times are whole numbers that read as hours and minutes, so 955 is five to
 * ten and 10 is ten past midnight.
 */
using System.Numerics;
using Gatehouse.Engine.Drawing.Effects;
using Gatehouse.Engine.Interface;
using Gatehouse.Framework.Foundation.Messages;
using Gatehouse.Prison.Data;
using Gatehouse.Prison.Economy;
using Gatehouse.Prison.Levels;
using Gatehouse.Prison.People;
using Gatehouse.Prison.People.Fights;
using Gatehouse.Prison.People.Prisoners;
using Gatehouse.Prison.People.Vehicles;
using Gatehouse.Prison.People.Workers;
using Gatehouse.Prison.Saves;
using Gatehouse.Prison.Tests.Game;
using Gatehouse.Prison.World.Jobs;
using Gatehouse.Prison.World.Slots;
using Gatehouse.Prison.World.Time;
using Gatehouse.Prison.World.Zones;
using Xunit;

namespace Gatehouse.Prison.Tests.People;

public sealed class InmatesTests : IDisposable
{
    private readonly PlayedGame _game = new();

    private PrisonersSystem Prisoners => _game.Get<PrisonersSystem>();

    public void Dispose() => _game.Dispose();

    [Fact]
    public void A_bus_brings_as_many_as_find_room_and_each_gets_a_cell()
    {
        // Places limit how many can stay, so the wing is built before a bus comes.
        BuildWing(4);
        var level = _game.Get<PrisonLevelsSystem>().LoadedPrisonLevel!.Model.StaticModel;
        _game.Get<TimeService>().SetGameTime(955);
        _game.PlayHours(4);
        SendBus();
        Assert.InRange(Prisoners.Prisoners.Count, level.MinPrisonerBus, level.MaxPrisonerBus);
        Assert.All(Prisoners.Prisoners, prisoner => Assert.NotNull(prisoner.Cell));

        for (var bus = 0; bus < 3; bus++)
        {
            // Low DaysInPrison keeps sentences from ending and full needs keep tempers down, so
            // between buses the count can grow until the places run out.
            foreach (var prisoner in Prisoners.Prisoners)
            {
                // Whoever breaks down leaves, and his bed stays empty until the next bus.
                prisoner.PrisonerModel.DaysInPrison = 1;
                foreach (var necesity in prisoner.Necesities.Necesities)
                {
                    necesity.SetValue(necesity.MaxValue);
                }
            }

            SendBus();
        }

        // Further buses may fill the prison exactly to its capacity for this danger, but not
        // beyond it.
        Assert.Equal(_game.Get<SectorService>().GetMaxCapacityByDanger(Danger.Low), Prisoners.Prisoners.Count);

        void SendBus()
        {
            // The bus is sent by hand, whatever the timetable says, and four hours give its
            // passengers time to get from the entrance to their cells.
            _game.Get<EntranceService>().SpawnBus();
            _game.PlayHours(4);
        }
    }

    [Fact]
    public void Each_bus_of_a_day_brings_its_own_load()
    {
        BuildWing(8);
        var timetable = _game.Get<ScheduleService>().ScheduleEntries;
        // The entry is replaced by a copy that differs only in its times, giving the day two
        // separate windows for buses.
        timetable[Activities.Entrance] = timetable[Activities.Entrance] with { ScheduleTimes = [new(1000, 1100), new(1600, 1700)] };
        // Thirty seconds away are 120 game minutes, so the clock goes from 955 to 1155 and passes
        // the whole first window.
        GoAway(955, seconds: 30);
        var load = _game.Get<PrisonLevelsSystem>().LoadedPrisonLevel!.Model.StaticModel.MaxPrisonerBus;
        Assert.Equal(load, Prisoners.Prisoners.Count);

        // Opened soon after, the game looks whether anybody is missing.
        GoAway(1110, seconds: 1);
        Assert.Equal(load, Prisoners.Prisoners.Count);
        // Starts five minutes before the second window and plays to 1655, so a second load must
        // come on top of the first.
        _game.Get<TimeService>().SetGameTime(1555);
        _game.PlayHours(1);
        Assert.Equal(2 * load, Prisoners.Prisoners.Count);
    }

    [Fact]
    public void Nobody_looks_like_the_one_who_arrives_before_him()
    {
        BuildWing(4);
        _game.Get<EntranceService>().SpawnBus();
        // Three arrivals are the least that give two pairs of neighbours to compare.
        Until(() => Prisoners.Prisoners.Count > 2);
        var looks = Prisoners.Prisoners.Select(static prisoner => prisoner.View!.VisualInScene!.Name).ToArray();
        // Zipping the list with itself shifted by one pairs neighbours only: a, b, c gives (a, b)
        // and (b, c). The first and the third may therefore look alike.
        Assert.All(looks.Zip(looks[1..]), static pair => Assert.NotEqual(pair.First, pair.Second));
    }

    [Fact]
    public void Whoever_arrives_has_paid_before_anybody_speaks_of_it()
    {
        // Both handlers write to one list, so its order is the order in which the two events were
        // raised.
        var told = new List<string>();
        Prisoners.EntryMoneyReceived += (_, _) => told.Add("Paid");
        _game.Get<MessageBus>().Subscribe<JobFinishedEvent>(job => told.Add($"{job.ZoneType}"));
        _game.Get<EntranceService>().SpawnBus();
        Until(() => told.Contains("Reception"));
        // Only the first two entries count, as later arrivals may add more before Until looks
        // again.
        Assert.Equal(["Paid", "Reception"], told[..2]);
    }

    [Fact]
    public void A_bus_fills_the_cells_of_those_who_go_home_that_morning()
    {
        BuildWing(1);
        // MoveIn takes up a place in every round, so the loop ends once FindFreeCell gives null
        // and the prison is full of people whose sentence is over.
        while (Prisoners.FindFreeCell(Danger.Low) is not null)
        {
            MoveIn().PrisonerModel.DaysInPrison = 100;
        }

        _game.Get<TimeService>().SetGameTime(855);
        _game.PlayHours(4);
        var level = _game.Get<PrisonLevelsSystem>().LoadedPrisonLevel!.Model.StaticModel;
        // Counts newcomers only: whoever has finished his sentence may still be on his way out,
        // and whoever has no cell has not settled in.
        Assert.InRange(Prisoners.Prisoners.Count(prisoner => prisoner is { Cell: not null, HasFinishedSentence: false }), level.MinPrisonerBus, level.MaxPrisonerBus);
    }

    /// <summary>
    /// One second away is four game minutes. In the first row 33 seconds make 132 minutes, or 2
    /// hours 12, which takes 855 to 1107. The last two rows show that a single second, four
    /// minutes, is enough for the bus to have come.
    /// </summary>
    [Theory]
    [InlineData(855, 33, 1107)]
    [InlineData(1010, 13, 1102)]
    [InlineData(1105, 1, 1109)]
    [InlineData(1205, 1, 1209)]
    public void The_bus_also_comes_while_the_player_is_away_for_a_moment(int time, int seconds, int until)
    {
        BuildWing(1);
        GoAway(time, seconds);
        Assert.Equal(until, _game.Get<TimeService>().GameTime);
        Assert.NotEmpty(Prisoners.Prisoners);
        Assert.All(Prisoners.Prisoners, static prisoner => Assert.NotNull(prisoner.Cell));
    }

    [Theory]
    [InlineData(1005)]
    [InlineData(1105)]
    public void Whoever_is_on_his_way_home_when_the_player_leaves_gets_there(int time)
    {
        BuildWing(1);
        MoveIn().PrisonerModel.DaysInPrison = 100;
        GoAway(time, seconds: 1);
        // Asks for finished sentences and not for an empty prison, because a bus may bring new
        // people during the same absence.
        Assert.DoesNotContain(Prisoners.Prisoners, static prisoner => prisoner.HasFinishedSentence);
    }

    [Fact]
    public void Only_who_has_a_cell_is_saved()
    {
        BuildWing(1);
        _game.Get<TimeService>().SetGameTime(955);
        // Plays 84 minutes, up to 1119, a moment at which somebody has arrived but has no cell
        // yet.
        _game.PlayHours(1.4f);
        // Without somebody who lacks a cell, the comparison below would hold even if everybody
        // were saved.
        Assert.Contains(Prisoners.Prisoners, static prisoner => prisoner.Cell is null);
        var save = _game.Get<SaveModelGenerator>().GenerateSaveModel(null, 1);
        Assert.Equal(Prisoners.Prisoners.Count(static prisoner => prisoner.Cell is not null), save.Prisons.Prisons["PRISON_00"].Prisoners.Count);
    }

    [Fact]
    public void Midnight_counts_also_while_the_player_is_away_for_a_moment()
    {
        BuildWing(1);
        var prisoner = MoveIn();
        // Five seconds are 20 minutes, so 2350 becomes ten past midnight, which the clock gives as
        // 10, and one day is added to the sentence served.
        GoAway(2350, 5);
        Assert.Equal((10, 1), (_game.Get<TimeService>().GameTime, prisoner.PrisonerModel.DaysInPrison));
    }

    [Fact]
    public void A_guard_ends_a_fight_and_leads_the_attacker_to_isolation()
    {
        _game.Get<WorkersSystem>().Hire(PeopleType.Guard, 3);
        _game.Get<TimeService>().SetGameTime(1200);
        var (attacker, victim) = (MoveIn(), MoveIn());
        // The condition also acts: at each look it starts the attack again if the attacker is in
        // one of three interruptible states and the victim can be attacked. An attempt that comes
        // to nothing is thus repeated until a guard has brought him to isolation.
        Until(() =>
        {
            if (attacker.State is PrisonerFsmState.Idle or PrisonerFsmState.GenericZone or PrisonerFsmState.Cell && victim.CanBeAttacked(attacker.Id))
            {
                // He is put one unit beside the victim, and his innermost running machine is
                // disabled before the attack event is sent.
                attacker.Navigation.Teleport(victim.View!.Position + Vector3.UnitX);
                attacker.Fsm!.Deepest.Disable();
                attacker.SendEvent("ATTACK_SUB_FSM_ENTER");
            }

            return attacker.IsOnIsolation;
        });
        Assert.Empty(_game.Get<FightsSystem>().CurrentFights);
        Assert.Equal((false, SlotType.Isolation), (victim.Model.IsDead, attacker.Slots.Slot!.Type));
        // Isolation must also come to an end by itself.
        Until(() => !attacker.IsOnIsolation);
    }

    [Fact]
    public void A_lost_fight_costs_health_and_the_feeling_of_safety()
    {
        _game.Get<TimeService>().SetGameTime(1200);
        var victim = MoveIn();
        // The event is sent again before each look, since a prisoner who is busy may not react to
        // it at once.
        Until(() =>
        {
            victim.SendEvent("DEFENSE_SUB_FSM_ENTER");
            return victim.State == PrisonerFsmState.Defense;
        });
        // The needs are set only now that he is defending himself, so the wait before it cannot
        // wear them down.
        var needs = new[] { NecesityType.Health, NecesityType.Security }.Select(victim.Necesities.Find).ToArray();
        Array.ForEach(needs, static need => need.SetValue(90));
        victim.SendEvent("ATTACK_FINISHED");
        Until(() => victim.State != PrisonerFsmState.Defense);
        // Needs go on falling while the fight ends, so up to three points more than the penalty
        // are allowed. With a penalty of 20, for example, 90 may end anywhere from 70 to 67.
        var (template, worn) = (victim.Model.Template, 3);
        Assert.InRange(90 - needs[0].Value, template.HealthFightPenalty, template.HealthFightPenalty + worn);
        Assert.InRange(90 - needs[1].Value, template.SecurityFightPenalty, template.SecurityFightPenalty + worn);
    }

    [Fact]
    public void Whoever_finds_isolation_full_is_let_off()
    {
        const int SomebodyElse = 900;
        _game.Get<TimeService>().SetGameTime(1200);
        var (prisoner, taken) = (MoveIn(), new List<SlotController>());
        // An associated slot is no longer offered, so the loop takes them one by one until the
        // search gives null.
        while (_game.Get<SectorService>().FindIsolationSlot(Danger.Low) is { } slot)
        {
            slot.Associate(SomebodyElse);
            taken.Add(slot);
        }

        GetCaught();
        // He must leave the isolation state again without ever having got a slot.
        Until(() => prisoner.State != PrisonerFsmState.Isolation);
        Assert.False(prisoner.IsOnIsolation);

        // Somebody else: the first one hears of it only between two things that he does.
        taken[^1].Free();
        // GetCaught captures the variable and not its value, so from here on it sends its event to
        // the new prisoner.
        prisoner = MoveIn();
        GetCaught();
        Until(() => prisoner.IsOnIsolation);
        // The slot just freed is the only one open, so he must have been given exactly that one.
        Assert.Equal(taken[^1], prisoner.Slots.Slot);

        void GetCaught() => Until(() =>
        {
            prisoner.SendEvent("ISOLATION_SUB_FSM_ENTER");
            return prisoner.State == PrisonerFsmState.Isolation;
        });
    }

    [Theory]
    [InlineData(NecesityType.Fun, PeopleType.PoliceOfficer)]
    [InlineData(NecesityType.Hunger, PeopleType.ExternalDoctor)]
    public void Whoever_breaks_down_shows_why_and_is_fetched(NecesityType worst, PeopleType crew)
    {
        _game.Get<TimeService>().SetGameTime(1200);
        var prisoner = MoveIn();
        // All needs are low, but only one is at 0, so it is the lowest need that decides who
        // comes.
        foreach (var need in PrisonerNecesitiesSubController.Types)
        {
            prisoner.Necesities.Find(need).SetValue(need == worst ? 0 : 10);
        }

        Until(() => _game.Get<PeopleSystem>().Count(crew) == 1);
        WorkerEntranceService vehicle = crew == PeopleType.PoliceOfficer ? _game.Get<PoliceVanService>() : _game.Get<AmbulanceService>();
        // Calling for the same prisoner again must not bring a second worker, so the count stays
        // at 1.
        vehicle.SpawnWorkerFromBus(prisoner);
        Assert.Equal(1, _game.Get<PeopleSystem>().Count(crew));
        Until(() => prisoner.Signs!.Object.Find("Reasons/Alerts")!.Children.Any(static sign => sign.Active));
        // The visit is over only when both the prisoner and the one who fetched him are gone.
        Until(() => Prisoners.Prisoners.Count == 0 && _game.Get<PeopleSystem>().Count(crew) == 0);
    }

    [Fact]
    public void Whoever_goes_home_is_noticed_from_afar()
    {
        var prisoner = MoveIn();
        // Searches the view afresh at each call and gives null when there is no active effect or
        // no view any more, so the last wait also ends if he disappears.
        Effect? Moment() => prisoner.View?.Object.GetAllBelow<Effect>().FirstOrDefault(static effect => effect.IsActive);
        Assert.Null(Moment());
        prisoner.Exit();
        Until(() => Moment()?.Name == "Free");
        Until(() => Moment() is null);
    }

    [Fact]
    public void A_need_grows_worse_by_the_hour_and_better_while_he_rests()
    {
        var needs = MoveIn().Necesities;
        var hunger = needs.Find(NecesityType.Hunger);
        var setup = _game.Get<NecesitiesSettings>().Necesities.Single(static setup => setup.Type == NecesityType.Hunger);
        // The first call gives the needs a time to count from. The next one, at 1400, is two hours
        // later and so adds the hourly delta twice.
        needs.OnGameMinuteElapsed(1200);
        hunger.SetValue(50);
        needs.OnGameMinuteElapsed(1400);
        Assert.Equal(50 + (2 * setup.DeltaPerHour), hunger.Value);

        hunger.SetValue(50);
        needs.IsRegenerating = true;
        needs.OnGameMinuteElapsed(1500);
        Assert.Equal(50 + setup.DeltaRegenerationPerHour, hunger.Value);

        // Pausing wins over regenerating, which is still switched on: another hour passes and the
        // value stays.
        needs.NecesitiesPaused = true;
        needs.OnGameMinuteElapsed(1600);
        Assert.Equal(50 + setup.DeltaRegenerationPerHour, hunger.Value);
    }

    [Fact]
    public void A_use_gives_all_that_the_needs_bar_promises()
    {
        // He is created without a cell and without StartThinking, so he does nothing but what the
        // test tells him.
        var (prisoner, shower) = (Prisoners.Create(Danger.Low)!, _game.Get<ZonesSystem>().FindByZoneType(ZoneType.Shower)[0]);
        // With the needs paused, only the shower can change his hygiene.
        prisoner.Necesities.NecesitiesPaused = true;
        var hygiene = prisoner.Necesities.Find(NecesityType.Hygiene);
        hygiene.SetValue(50);
        prisoner.Use(shower);
        _game.Host.Run(1);
        var promised = 50 + shower.Jobs.GetReward(NecesityType.Hygiene);
        // The target part of the bar shows the full gain from the start, while the value part
        // follows what he has now.
        Assert.Equal((promised, hygiene.Value), (ReadBar("Target"), ReadBar("Value")));
        _game.PlayHours(1);
        Assert.Equal((false, promised), (prisoner.Job.IsUsingJob, hygiene.Value));

        // The slider holds a share of the maximum, so it is multiplied back into points: 0.5 of
        // 100 is 50. Rounding comes before the cast, which would otherwise cut 49.99 to 49.
        int ReadBar(string part) =>
            (int)MathF.Round(prisoner.Signs!.Object.Find($"Bars/Needs/Hygiene/{part}")!.Get<Slider>()!.Value * hygiene.MaxValue);
    }

    [Fact]
    public void Whoever_was_fed_too_late_rages_about_what_he_lacks_now()
    {
        var (needs, time) = (Prisoners.Create(Danger.Low)!.Necesities, 1200);
        needs.OnGameMinuteElapsed(time);
        Live(need => need.Type == NecesityType.Hunger ? 0 : 10);
        Assert.Equal((true, NecesityType.Hunger), (needs.IsAngry, needs.AngryFactor));
        // Full needs for a minute let the first rage pass, so that the second must find its own
        // reason and not keep hunger.
        Live(static need => need.MaxValue);
        Live(need => need.Type == NecesityType.Fun ? 0 : 10);
        Assert.Equal((true, NecesityType.Fun), (needs.IsAngry, needs.AngryFactor));

        // Sets every need by the given rule and then lets one minute pass, as the needs judge
        // anger when time moves on. The three calls use 1201, 1202 and 1203.
        void Live(Func<NecesityController, int> value)
        {
            foreach (var need in needs.Necesities)
            {
                need.SetValue(value(need));
            }

            needs.OnGameMinuteElapsed(++time);
        }
    }

    [Fact]
    public void A_lamp_does_good_to_whoever_is_in_its_cell()
    {
        var (lit, dark) = (MoveIn(), MoveIn());
        // Of the slots with a remote point, the highest one is taken as the upper bunk, a spot
        // inside the cell but well above its floor.
        var upperBunk = lit.Cell!.GetSlotsInChildren(static slot => slot.View!.RemotePoint is not null).MaxBy(static slot => slot.View!.Spot.WorldPosition.Y);
        lit.Navigation.Teleport(upperBunk!.View!.Spot.WorldPosition);
        dark.Navigation.Teleport(Vector3.Zero);
        // A short run lets the game take note of the new places; the needs are set to 50 only
        // afterwards.
        _game.Host.Run(0.1);
        foreach (var prisoner in Prisoners.Prisoners)
        {
            prisoner.Necesities.Find(NecesityType.Security).SetValue(50);
        }

        lit.Cell!.Hierarchy.Find(piece => piece.Model.Template.IsPassive)[0].Model.Level = 3;
        // The hour is announced directly, without playing it, so nothing but the lamp can move the
        // 50: three points for the one in the cell, none for the other.
        Prisoners.OnGameHourElapsed();
        Assert.Equal((53, 50), (lit.Necesities.Find(NecesityType.Security).Value, dark.Necesities.Find(NecesityType.Security).Value));
    }

    /// <summary>
    /// Sets the running clock and the time in the loaded level to the same value, so both agree on
    /// when the absence begins, and then simulates it.
    /// </summary>
    private void GoAway(int time, int seconds)
    {
        _game.Get<TimeService>().SetGameTime(time);
        _game.Get<PrisonLevelsSystem>().LoadedPrisonLevel!.Model.GameTime = time;
        _game.Get<SimulationService>().Simulate(seconds);
    }

    /// <summary>Builds the last cell of the first block, then the next block and its cells.</summary>
    private void BuildWing(int count)
    {
        for (var i = 0; i < count; i++)
        {
            // Looked up again in each round, because finishing one plot changes which can be built
            // next. The index fails if none is left.
            var plot = _game.Get<ZonesSystem>().Find(static zone => zone.ZoneType is ZoneType.Cell or ZoneType.Module && ZonesBuildIndicatorService.CanBeBuilt(zone))[0];
            plot.Build.LevelUp();
            plot.Build.FinishBuildingProcess();
        }
    }

    /// <summary>
    /// Gives a prisoner a cell before he starts to think. The caller must see that a place is free,
    /// as FindFreeCell gives null in a full prison.
    /// </summary>
    private PrisonerController MoveIn()
    {
        var prisoner = Prisoners.Create(Danger.Low)!;
        Prisoners.PutIntoCell(prisoner, Prisoners.FindFreeCell(Danger.Low)!);
        prisoner.StartThinking();
        return prisoner;
    }

    /// <summary>
    /// Looks first and then plays six minutes, up to 200 times, so a test fails after 20 game hours
    /// of waiting. The condition runs before each step, which lets callers repeat an action in it.
    /// </summary>
    private void Until(Func<bool> condition)
    {
        for (var i = 0; !condition(); i++)
        {
            Assert.True(i < 200, "It never happens");
            _game.PlayHours(0.1f);
        }
    }
}
