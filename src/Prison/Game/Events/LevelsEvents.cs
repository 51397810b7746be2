using Gatehouse.Engine.Paths;

namespace Gatehouse.Prison.Game.Events;

/// <summary>What follows from a change of prisons.</summary>
public sealed class LevelsEvents(Ground ground)
{
    /// <summary>Everything in the loaded prison is as it was left.</summary>
    public void OnPrisonLevelReady() => ground.Scan();
}
