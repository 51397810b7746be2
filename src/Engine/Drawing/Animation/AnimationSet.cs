namespace Gatehouse.Engine.Drawing.Animation;

/// <summary>The clips of one kind of object, and what leads to them: a file of content/animations.</summary>
public sealed class AnimationSet(string name)
{
    private readonly Dictionary<string, Clip> _clips = new(StringComparer.Ordinal);

    public string Name { get; } = name;

    public IReadOnlyDictionary<string, Clip> Clips => _clips;

    /// <summary>What the object does by itself: the first rule that fits.</summary>
    internal List<RestRule> RestRules { get; } = [];

    /// <summary>Which clip a trigger starts; an empty name ends the one that plays.</summary>
    internal Dictionary<string, string> Triggers { get; } = new(StringComparer.Ordinal);

    /// <summary>Answers false when there is a clip of that name.</summary>
    internal bool Add(Clip clip) => _clips.TryAdd(clip.Name, clip);
}

/// <summary>A clip for as long as all its parameters have these values.</summary>
internal sealed record RestRule(string Clip, (string Parameter, int Value)[] Conditions);
