using Gatehouse.Framework.World.Machines;
using Gatehouse.Prison.People.Fights;

namespace Gatehouse.Prison.People;

/// <summary>One person. The state machine of his view decides what he does.</summary>
public class PeopleController
{
    public PeopleController(PeopleModel model, PeopleSystem people)
    {
        (Model, People) = (model, people);
        Navigation = new PeopleNavigationSubController(this);
        Job = new PeopleJobSubController(this);
        Slots = new PeopleSlotSubController(this);
        Interaction = new PeopleInteractionSubController(this);
        Area = new PeopleAreaSubController();
        Fighter = new PeopleFightSubController(this);
    }

    public PeopleModel Model { get; }

    public PeopleNavigationSubController Navigation { get; }

    public PeopleJobSubController Job { get; }

    public PeopleSlotSubController Slots { get; }

    public PeopleInteractionSubController Interaction { get; }

    public PeopleAreaSubController Area { get; }

    public PeopleFightSubController Fighter { get; }

    /// <summary>His body; none once he is gone.</summary>
    public PeopleView? View { get; private set; }

    public int Id => Model.Id;

    public Fsm? Fsm => View?.Fsm;

    protected internal PeopleSystem People { get; }

    public void BindView(PeopleView view)
    {
        View = view;
        Navigation.BindView(view);
        view.RefreshVisuals();
        view.Fsm.SetReferences(this);
        OnViewBound(view);
    }

    /// <summary>Whether somebody can attack him now.</summary>
    public virtual bool CanBeAttacked(int attackerId) => false;

    public void StartThinking() => Fsm?.Enable();

    public void StopThinking() => Fsm?.Disable();

    /// <summary>Reaches the machine that is at work right now, however deep it lies.</summary>
    public void SendEvent(string name) => Fsm?.SendEvent(name);

    internal void Tick(float deltaTime)
    {
        Fsm?.Tick(deltaTime);
        if (View is not null)
        {
            TickInternal(deltaTime);
        }
    }

    internal void Dispose()
    {
        // The end of his job shows over his head, so what shows there ends after it.
        Job.Dispose();
        DisposeInternal();
        Navigation.Dispose();
        Slots.FreeSlot();
        Fighter.Dispose();
        Interaction.Dispose();
        View = null;
    }

    /// <summary>Everything of him is there; his machine waits for <see cref="StartThinking"/>.</summary>
    protected virtual void OnViewBound(PeopleView view)
    {
    }

    /// <summary>Called in every frame after his machine had its turn.</summary>
    protected virtual void TickInternal(float deltaTime)
    {
    }

    /// <summary>A ring over his head shows how far he is with what he does, or no longer does.</summary>
    protected internal virtual void OnJobShown(bool isShown)
    {
    }

    /// <summary>He leaves for good; his body is still there.</summary>
    protected virtual void DisposeInternal()
    {
    }
}
