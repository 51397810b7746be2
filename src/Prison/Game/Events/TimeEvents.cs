/*
 * Hands each step of the game clock to the systems that live by it. Minutes move prisoners,
 * garbage and the timetable, hours and days also bring income, and the header follows each change
 * of time. When the clock has jumped, income and the prisoners' hourly and daily steps are left
 * out, but the timetable is still brought up to date.
 */
using Gatehouse.Engine.Wiring;
using Gatehouse.Prison.Economy;
using Gatehouse.Prison.Menus;
using Gatehouse.Prison.Menus.Prisoners;
using Gatehouse.Prison.Menus.Widgets;
using Gatehouse.Prison.Money;
using Gatehouse.Prison.People.Prisoners;
using Gatehouse.Prison.World.Garbage;
using Gatehouse.Prison.World.Time;

namespace Gatehouse.Prison.Game.Events;

/// <summary>What follows from the clock.</summary>
public sealed class TimeEvents(
    TimeService time,
    ScheduleService schedule,
    PrisonersSystem prisoners,
    RiotService riots,
    GarbageSystem garbage,
    ProfitsService profits,
    CurrencyService currency,
    PrisonHeader header,
    PrisonMainMenu mainMenu,
    PrisonersMenu prisonersMenu) : IInitializable
{
    public void Initialize()
    {
        time.MinuteElapsed += OnGameMinuteElapsed;
        time.HourElapsed += OnGameHourElapsed;
        time.DayElapsed += OnGameDayElapsed;
        time.TimeChanged += header.ShowTime;
    }

    private void OnGameMinuteElapsed(int gameTime)
    {
        prisoners.OnGameMinuteElapsed(gameTime);
        garbage.OnGameMinuteElapsed();
        schedule.Refresh(gameTime);
    }

    private void OnGameHourElapsed(int gameTime)
    {
        if (!time.HasJumped)
        {
            prisoners.OnGameHourElapsed();
            Earn();
        }

        // Calculated once, after the prisoners have had their hour, so that header, menu and riot
        // check work with the same value.
        var anger = prisoners.CalculateGlobalStatus();
        header.ShowGlobalStatus(anger);
        prisonersMenu.ShowGlobalStatus(anger);
        riots.CheckForRiot(anger);
        schedule.Refresh(gameTime);
    }

    private void OnGameDayElapsed(int gameTime)
    {
        if (!time.HasJumped)
        {
            prisoners.OnGameDayElapsed();
            Earn();
        }

        schedule.OnGameDayElapsed(gameTime);
    }

    /// <summary>
    /// Hours and days both end here, so the turn of a day pays the current profits once more,
    /// beside the payments for its hours.
    /// </summary>
    private void Earn()
    {
        currency.AddMoney(profits.Profits);
        mainMenu.ShowBenefitAlert(BenefitType.Money, profits.Profits);
    }
}
