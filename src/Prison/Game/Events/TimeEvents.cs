using Gatehouse.Engine.Wiring;
using Gatehouse.Prison.Economy;
using Gatehouse.Prison.Money;
using Gatehouse.Prison.World.Time;

namespace Gatehouse.Prison.Game.Events;

/// <summary>What follows from the clock.</summary>
public sealed class TimeEvents(TimeService time, ScheduleService schedule, ProfitsService profits, CurrencyService currency) : IInitializable
{
    public void Initialize()
    {
        time.MinuteElapsed += schedule.Refresh;
        time.HourElapsed += OnGameHourElapsed;
        time.DayElapsed += schedule.OnGameDayElapsed;
    }

    private void OnGameHourElapsed(int gameTime)
    {
        if (!time.HasJumped)
        {
            currency.AddMoney(profits.Profits);
        }

        schedule.Refresh(gameTime);
    }
}
