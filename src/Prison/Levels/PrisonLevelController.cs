using Gatehouse.Prison.World.Zones;

namespace Gatehouse.Prison.Levels;

/// <summary>One prison of the chain.</summary>
public sealed class PrisonLevelController(PrisonLevelModel model, PrisonersSettings settings)
{
    public PrisonLevelModel Model => model;

    public string Id => model.Id;

    /// <summary>The prison as it stands in the world; none while the player is elsewhere.</summary>
    public PrisonLevelView? View { get; internal set; }

    public void RegisterReformedPrisoners(Danger danger, uint amount) => model.ReformedPrisonersByType[danger] += amount;

    public uint CalculateProgressPoints(Danger danger) => model.ReformedPrisonersByType[danger] * settings.Of(danger).ProgressPoints;

    public uint CalculateTotalProgressPoints()
    {
        var points = 0u;
        foreach (var danger in model.ReformedPrisonersByType.Keys)
        {
            points += CalculateProgressPoints(danger);
        }

        return points;
    }
}
