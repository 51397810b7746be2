namespace Gatehouse.Prison.People.Workers;

/// <summary>One of the staff.</summary>
public class WorkerController(PeopleModel model, PeopleSystem people) : PeopleController(model, people)
{
    /// <summary>He is busy at his place.</summary>
    public bool IsProcessing { get; set; }

    /// <summary>He stands in the prison and starts to work for it.</summary>
    public virtual void OnHire()
    {
    }

    /// <summary>He is about to leave.</summary>
    public virtual void OnFire()
    {
    }
}
