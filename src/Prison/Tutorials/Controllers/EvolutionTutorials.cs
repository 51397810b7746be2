using Gatehouse.Prison.Levels;

namespace Gatehouse.Prison.Tutorials.Controllers;

/// <summary>There is a second prison to go to.</summary>
public sealed class EvolutionTutorialController : TutorialController
{
    public override bool ShouldStart => Levels.IsUnlocked(SecondPrison) && !ShouldBeCompleted;

    /// <summary>Whoever is on his way there has found it by himself.</summary>
    public override bool ShouldBeCompleted => Levels.HasBeenVisited(SecondPrison) || Levels.PrisonLevelIdToLoad == SecondPrison;

    protected override void Prepare() =>
        Forward<PrisonLevelTravelStartedEvent>(static travel => $"Prison/Travel/Start/{travel.PrisonLevel.Id}");
}

/// <summary>The player has arrived there.</summary>
public sealed class EvolutionFinishTutorialController : TutorialController
{
    public override bool ShouldStart => Levels.CurrentPrisonLevelId == SecondPrison;
}
