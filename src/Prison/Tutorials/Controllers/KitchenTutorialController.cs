/*
 * Waits for a chef to be hired: Prepare gives the state machine the kitchen to look at, and turns
 * a hiring into an event that ends in the worker's template id.
 */
using Gatehouse.Engine.Wiring;
using Gatehouse.Prison.Data;
using Gatehouse.Prison.People;
using Gatehouse.Prison.People.Workers;

namespace Gatehouse.Prison.Tutorials.Controllers;

/// <summary>Nobody cooks, and the player hires somebody who does.</summary>
public sealed class KitchenTutorialController : TutorialController
{
    private const string Kitchen = "P00_KITCHEN_01";

    [Inject]
    private readonly PeopleSystem _people = null!;

    public override bool ShouldStart => !ShouldBeCompleted;

    /// <summary>
    /// A prison without this kitchen counts as completed, so the tutorial does not start there.
    /// </summary>
    public override bool ShouldBeCompleted => Zones.Find(Kitchen) is null || _people.Count(PeopleType.Chef) > 0;

    protected override void Prepare()
    {
        Fsm.Set("Kitchen", ZoomPointOf(Kitchen));
        Forward<WorkerHiredEvent>(static hired => $"Worker/Hired/{hired.TemplateId}");
    }
}
