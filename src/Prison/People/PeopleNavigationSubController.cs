using System.Numerics;
using Gatehouse.Engine;

namespace Gatehouse.Prison.People;

/// <summary>Lets a person walk, and tells his machine when he is there.</summary>
public sealed class PeopleNavigationSubController(PeopleController person)
{
    /// <summary>Tells his machine that he has arrived.</summary>
    public const string Completed = "NAVIGATION_COMPLETED";

    /// <summary>Where the one whom he pursues was when he last set off.</summary>
    public Vector3? Pursued { get; set; }

    private PeopleView? View => person.View;

    public void BindView(PeopleView view)
    {
        view.Navigation.Initialize(view, person.People.WalkSystem);
        view.Navigation.NavigationCompleted += () => person.SendEvent(Completed);
    }

    /// <summary>Ends whatever he is doing, and walks there.</summary>
    public void MoveTo(Vector3 worldPoint)
    {
        View?.SetIdle();
        View?.Navigation.MoveTo(worldPoint);
    }

    /// <summary>Changes his way while he runs.</summary>
    public void Pursue(Vector3 worldPoint)
    {
        Pursued = worldPoint;
        View?.Navigation.MoveTo(worldPoint);
    }

    /// <summary>Whoever walks counts as arrived.</summary>
    public void Teleport(Vector3 worldPoint) => View?.Navigation.Teleport(worldPoint);

    /// <summary>Puts him there and turns him. A walk ends without a word.</summary>
    public void Teleport(Vector3 worldPoint, Quaternion rotation) => View?.HopTo(worldPoint, rotation);

    public void LookTowards(Vector3 forward)
    {
        if (View is { } view && (forward with { Y = 0 }).LengthSquared() > 0f)
        {
            view.HopTo(view.Position, Angles.Look(forward with { Y = 0 }));
        }
    }

    public void StopMoving() => View?.Navigation.StopMoving();

    public void Dispose() => View?.Navigation.Dispose();
}
