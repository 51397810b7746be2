/*
 * Connects a builder's state machine to his Work object: each action passes on to one of its
 * methods, and the condition reads its WorkingZone. Nothing is remembered here, so the progress of
 * a job has to be looked for in Work, and the order of the steps in the machine.
 */
using Gatehouse.Engine.Machines;
using Gatehouse.Prison.People.Actions;
using Gatehouse.Prison.People.Workers.Builders;

namespace Gatehouse.Prison.People.Workers.Actions;

public sealed class HasBuildingAssociated : PeopleCondition<BuilderController>
{
    /// <summary>
    /// Asks only whether a zone is set, not whether he has got there.
    /// </summary>
    protected override bool IsTrue(BuilderController person, StateMachine machine) => person.Work.WorkingZone is not null;
}

public sealed class GoToBuildingZone : PeopleAction<BuilderController>
{
    public override bool Finishes => false;

    protected override void Act(BuilderController person, StateMachine machine) => person.Work.StartWorking();
}

public sealed class GoToBuilderRoom : PeopleAction<BuilderController>
{
    public override bool Finishes => false;

    protected override void Act(BuilderController person, StateMachine machine) => person.Work.StopWorking();
}

public sealed class StartBuilding : PeopleAction<BuilderController>
{
    protected override void Act(BuilderController person, StateMachine machine) => person.Work.StartProcessing();
}

public sealed class FinishBuilding : PeopleAction<BuilderController>
{
    protected override void Act(BuilderController person, StateMachine machine) => person.Work.FinishProcessing();
}
