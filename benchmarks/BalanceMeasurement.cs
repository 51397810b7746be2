using Gatehouse.Engine.Hosts;
using Gatehouse.Framework.Startup.Screens;
using Gatehouse.Prison.Data;
using Gatehouse.Prison.Economy;
using Gatehouse.Prison.Game;
using Gatehouse.Prison.Levels;
using Gatehouse.Prison.Menus.Rewards;
using Gatehouse.Prison.People.Prisoners;
using Gatehouse.Prison.People.Workers;
using Gatehouse.Prison.World.Zones;

namespace Gatehouse.Benchmarks;

/// <summary>Whether a prison answers to how it is run: a finished one with care and without cooks, and one that is looked into three times a day.</summary>
public sealed class BalanceMeasurement : Measurement
{
    private const int SecondsInHour = 15;
    private const int DaysToSettle = 2;

    private const int VisitsInDay = 3;
    private const int SecondsAway = 8 * 3600;
    private const double SecondsToLeave = 0.5;

    private const string Governor = "VIP_01";
    private const float SecondsBetweenLooks = 20;

    private static readonly int SecondsInDay = Amount(24 * SecondsInHour);
    private static readonly int Days = Amount(6);
    private static readonly int SecondsOfVisit = Amount(600);
    private static readonly int MostDaysOfVisits = Amount(60);
    private static readonly int Gifts = Amount(4000);

    public override string Name => "balance";

    public override IEnumerable<Figure> Measure()
    {
        using (var prison = new PlayedPrison())
        {
            var life = Live(prison);
            yield return Figure.AtLeast("balance.beds.taken.percent", life.BedsTaken * 100, 85);
            yield return Figure.AtMost("balance.breakdowns.with.care", life.Breakdowns, 0.5);
            yield return Figure.AtLeast("balance.patients", life.Patients, 1);
            yield return Figure.AtMost("balance.governor.percent", GetHoursGivenInHour(prison) * life.HourlyShare * 100, 25);
        }

        using (var prison = new PlayedPrison())
        {
            var workers = prison.Get<WorkersSystem>();
            while (workers.GetWorkersHiredCount(PeopleType.Chef) > 0)
            {
                workers.Fire(PeopleType.Chef);
            }

            yield return Figure.AtLeast("balance.breakdowns.without.cooks", Live(prison).Breakdowns, 2);
        }

        yield return Figure.AtLeast("balance.days.of.visits", CountDaysOfVisits(), 20);
    }

    /// <summary>Lets a finished prison live by itself, and tells what an average day is like.</summary>
    private static Life Live(PlayedPrison prison)
    {
        var (prisoners, zones, calculator) = (prison.Get<PrisonersSystem>(), prison.Get<ZonesSystem>(), prison.Get<ProfitsCalculatorService>());
        var (bedsTaken, breakdowns, patients, hourlyIncome, otherIncome) = (0d, 0, 0, 0d, 0d);
        prison.Host.Run(DaysToSettle * SecondsInDay);
        prisoners.EntryMoneyReceived += (prisoner, _) => otherIncome += prisoner.Model.Template.InitialMoney;
        prisoners.Reformed += (prisoner, _) => otherIncome += prisoner.Model.Template.FinalMoney;
        var (angry, sick) = (Find(IsAngry), Find(IsSick));
        for (var second = 0; second < Days * SecondsInDay; second++)
        {
            prison.Host.Run(1);
            breakdowns += CountNew(ref angry, IsAngry);
            patients += CountNew(ref sick, IsSick);
            bedsTaken += (double)prisoners.Prisoners.Count(static prisoner => prisoner.Cell is not null) / zones.TotalCapacity;
            hourlyIncome += calculator.CalculateIncomePerHour() / SecondsInHour;
        }

        return new Life(bedsTaken / Days / SecondsInDay, (double)breakdowns / Days, (double)patients / Days, hourlyIncome / (hourlyIncome + otherIncome));

        static bool IsAngry(PrisonerController prisoner) => prisoner.Necesities.IsAngry;

        static bool IsSick(PrisonerController prisoner) => prisoner.State == PrisonerFsmState.MedicalAttention;

        HashSet<PrisonerController> Find(Func<PrisonerController, bool> filter) => [.. prisoners.Prisoners.Where(filter)];

        int CountNew(ref HashSet<PrisonerController> known, Func<PrisonerController, bool> filter)
        {
            var before = known;
            known = Find(filter);
            return known.Count(prisoner => !before.Contains(prisoner));
        }
    }

    /// <summary>What the governor's booster brings in an hour, in hours of the prison's income, to somebody who sees him soon.</summary>
    private static double GetHoursGivenInHour(PlayedPrison prison)
    {
        var (boosters, calculator) = (prison.Get<BoosterSystem>(), prison.Get<ProfitsCalculatorService>());
        var governor = boosters.Find(Governor)!;
        var (seconds, hours, income) = (0d, 0d, 0d);
        for (var gifts = 0; gifts < Gifts;)
        {
            boosters.Tick(SecondsBetweenLooks, canAppear: true);
            prison.Host.RunFrame(HeadlessHost.FrameTime);
            seconds += SecondsBetweenLooks + HeadlessHost.FrameTime;
            if (governor.IsReadyToBeClaimed)
            {
                hours += income > 0 && governor.IsMoneyReward ? governor.RewardAmount / income : 0;
                income = calculator.CalculateIncomePerHour();
                governor.Dismiss();
                gifts++;
            }
        }

        return hours * SecondsInHour / seconds;
    }

    /// <summary>Until nothing is left to buy, in one prison after the other, for somebody who plays for ten minutes and is away for eight hours.</summary>
    private static double CountDaysOfVisits()
    {
        using var prison = new PlayedPrison(isBuilt: false);
        for (var visit = 0; visit < MostDaysOfVisits * VisitsInDay; visit++)
        {
            var player = new PlainPlayer(prison);
            for (var second = 0; second < SecondsOfVisit; second++)
            {
                prison.Host.Run(1);
                player.TryBuy();
            }

            if (!player.HasWishes)
            {
                var levels = prison.Get<PrisonLevelsSystem>();
                if (levels.PrisonLevels.FirstOrDefault(level => !levels.HasBeenVisited(level.Id)) is not { } next)
                {
                    return (double)visit / VisitsInDay;
                }

                levels.EnterPrison(next.Id);
                WaitUntilPlayed(prison.Host);
            }

            prison.Host.StayMinimised(SecondsAway);
            WaitUntilPlayed(prison.Host);
        }

        return double.PositiveInfinity;
    }

    /// <summary>The game starts anew, and the player takes what his prison has earned. On a journey the old one is played until a screen covers it.</summary>
    private static void WaitUntilPlayed(HeadlessHost host)
    {
        host.Run(SecondsToLeave);
        while (host.Scenes.Find<GameSystem>() is not { IsPlaying: true } || host.Scenes.Find<LoadingScreen>() is not null)
        {
            host.RunFrame(HeadlessHost.FrameTime);
            if (host.Scenes.Find<WelcomeBackMenu>() is { IsVisible: true, IsTransitioning: false } menu)
            {
                menu.OnBackButtonClicked();
            }
        }
    }

    /// <param name="BedsTaken">From 0 to 1.</param>
    /// <param name="Breakdowns">In a day.</param>
    /// <param name="Patients">In a day.</param>
    /// <param name="HourlyShare">The part of the income that comes by the hour, from 0 to 1. Newcomers and those who go home bring the rest.</param>
    private sealed record Life(double BedsTaken, double Breakdowns, double Patients, double HourlyShare);
}
