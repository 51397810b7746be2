using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Wiring;

namespace Gatehouse.Engine.Drawing;

/// <summary>Lets the day go by, and the night.</summary>
public sealed class SetDayCycleTime : Component, IUpdated
{
    [Inject]
    private readonly Daylight _daylight = null!;

    /// <summary>The time of the day from 0, midnight, to 1. Data says when it begins.</summary>
    [Field]
    public float DayProgress { get; private set; }

    /// <summary>Switched off, only <see cref="OnDayProgressChanged"/> moves the sun.</summary>
    [Field]
    public bool IsAnimated { get; set; } = true;

    [Field]
    public float SecondsPerDay { get; set; } = 10;

    public void Update(float seconds)
    {
        if (IsAnimated)
        {
            DayProgress = (DayProgress + (seconds / SecondsPerDay)) % 1f;
            SetDayCycle(DayProgress);
        }
    }

    /// <summary>For whoever else knows the time.</summary>
    public void OnDayProgressChanged(float progress) => SetDayCycle(progress);

    private void SetDayCycle(float progress) => _daylight.CyclePosition = progress;
}
