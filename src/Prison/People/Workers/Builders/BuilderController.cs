/*
 * Ties a builder's employment to his work: hiring puts him straight into a rest slot, and firing
 * takes him off his site and frees his slot.
 */
namespace Gatehouse.Prison.People.Workers.Builders;

public sealed class BuilderController : WorkerController
{
    public BuilderController(PeopleModel model, PeopleSystem people, WorkerBuilderSubSystem builders, BuildingProcessService process)
        : base(model, people) => Work = new BuilderWorkSubController(this, builders, process);

    public BuilderWorkSubController Work { get; }

    public override void OnHire() => Work.TeleportToRest();

    public override void OnFire() => Work.UnassignBuildingToWork();
}
