/*
 * Sends a prisoner to the shower and dresses him in clean clothes. The bathroom is found from his
 * cell, while the laundry comes from ClothesService. The HasShowered flag on his model carries the
 * result from SetAsShowered to the condition.
 */
using Gatehouse.Engine.Machines;
using Gatehouse.Engine.Wiring;
using Gatehouse.Prison.World.Supplies;

namespace Gatehouse.Prison.People.Prisoners.Actions;

/// <summary>Makes the bathroom of his block his target zone.</summary>
public sealed class AssignPrisonerToBathroom : PrisonerAction
{
    protected override void Act(PrisonerController person, StateMachine machine)
    {
        // Whether the bathroom is built is not asked here, which is what IsBathroomBuild is for.
        // If none is found, his old target zone remains.
        if (ClothesService.FindBathroom(person.Cell) is { } bathroom)
        {
            person.Area.AssignTargetZone(bathroom.Id);
        }
    }
}

public sealed class IsBathroomBuild : PrisonerCondition
{
    protected override bool IsTrue(PrisonerController person, StateMachine machine) =>
        ClothesService.FindBathroom(person.Cell) is { IsBuilt: true };
}

/// <summary>Puts on what the laundry has washed.</summary>
public sealed class StartCleanClothes : PrisonerAction
{
    private const float Duration = 1f;

    [Inject]
    private readonly ClothesService _clothes = null!;

    protected override void Act(PrisonerController person, StateMachine machine)
    {
        if (_clothes.LaundryZone is { } laundry)
        {
            // The laundry is the zone in use and also the source of the reward, and the job lasts
            // Duration. He is not moved there by this step.
            person.Job.Use(laundry, person.Necesities.CreateEffects(laundry.Consumable.GetReward), Duration);
        }
    }
}

public sealed class SetAsShowered : PrisonerAction
{
    protected override void Act(PrisonerController person, StateMachine machine) => person.PrisonerModel.HasShowered = true;
}

public sealed class HasShowered : PrisonerCondition
{
    protected override bool IsTrue(PrisonerController person, StateMachine machine) => person.PrisonerModel.HasShowered;
}
