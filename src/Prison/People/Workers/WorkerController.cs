using Gatehouse.Prison.World.Supplies;

namespace Gatehouse.Prison.People.Workers;

/// <summary>One of the staff.</summary>
public class WorkerController : PeopleController
{
    public WorkerController(PeopleModel model, PeopleSystem people)
        : base(model, people) => Consumable = new WorkerConsumableSubController(this);

    public WorkerConsumableSubController Consumable { get; }

    /// <summary>He is busy at his slot.</summary>
    public bool IsProcessing { get; set; }

    /// <summary>He has nobody to attend to.</summary>
    public virtual bool CanBeCalled => !Interaction.HasTarget(InteractionType.Generic);

    /// <summary>He stands in the prison and starts to work for it.</summary>
    public virtual void OnHire()
    {
    }

    /// <summary>He is about to leave.</summary>
    public virtual void OnFire()
    {
    }

    protected override void OnViewBound(PeopleView view) => Consumable.BindView(view.Object.GetBelow<ConsumableView>(includeInactive: true));

    protected override void DisposeInternal() => Consumable.Dispose();
}
