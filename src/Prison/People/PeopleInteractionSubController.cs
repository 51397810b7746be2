using Gatehouse.Engine.Logging;

namespace Gatehouse.Prison.People;

/// <summary>Whom a person has to do with: at most one other for each <see cref="InteractionType"/>.</summary>
public sealed class PeopleInteractionSubController(PeopleController person)
{
    public const int NoPersonId = -1;

    private static readonly InteractionType[] Types = Enum.GetValues<InteractionType>();

    private readonly int[] _targets = [.. Types.Select(_ => NoPersonId)];

    public int TargetId(InteractionType type) => _targets[(int)type];

    public bool HasTarget(InteractionType type) => TargetId(type) != NoPersonId;

    /// <summary>The other person, if he is still there.</summary>
    public PeopleController? Target(InteractionType type) => person.People.Find(TargetId(type));

    /// <summary>A link that exists stays: free it first.</summary>
    public void AssignTarget(InteractionType type, int targetId)
    {
        if (HasTarget(type))
        {
            Log.Error($"Someone tried to assign to {person.Model.Type} {person.Id} when he is already targeted by {TargetId(type)}");
            return;
        }

        _targets[(int)type] = targetId;
    }

    public void SendEvent(InteractionType type, string eventName) => Target(type)?.SendEvent(eventName);

    public void FreeTarget(InteractionType type) => _targets[(int)type] = NoPersonId;

    /// <summary>Ends whatever he has to do with that person.</summary>
    public void FreeAllTargets(int personId)
    {
        foreach (var type in Types)
        {
            if (TargetId(type) == personId)
            {
                FreeTarget(type);
            }
        }
    }

    /// <summary>Nobody has to do with him any more, nor he with them.</summary>
    public void Dispose()
    {
        foreach (var type in Types)
        {
            Target(type)?.Interaction.FreeAllTargets(person.Id);
            FreeTarget(type);
        }
    }
}
