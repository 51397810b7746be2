using Gatehouse.Engine.Drawing;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Wiring;

namespace Gatehouse.Examples.Drawing;

/// <summary>Lets the day go by, and the night.</summary>
public sealed class PassingDay : Component, IUpdated
{
    /// <summary>When the scene begins.</summary>
    [Field]
    public float Hour { get; set; } = 9;

    [Field]
    public float SecondsPerDay { get; set; } = 240;

    [Inject]
    private Daylight Daylight { get; set; } = null!;

    public void Update(float seconds)
    {
        Hour = (Hour + (seconds * 24 / SecondsPerDay)) % 24;
        Daylight.CyclePosition = Hour / 24;
    }
}
