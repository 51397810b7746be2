using Gatehouse.Engine.Files;

namespace Gatehouse.Framework.Analytics;

/// <summary>A count that has reached a round number. For whoever reports it only once, this device can remember that he has.</summary>
public sealed record MilestoneEvent : IEvent
{
    public MilestoneEvent(string name, string[] categories, float value)
    {
        Name = $"{name}_{value}";
        Id = string.Concat(categories.Select(category => category + "/")) + Name;
        Categories = categories;
        Value = value;
    }

    public string Id { get; }

    public string Name { get; }

    public string[] Categories { get; }

    public float Value { get; }

    public bool HasBeenSentBefore(Preferences preferences) => preferences.GetInt(Id) == 1;

    public void SetSentBefore(Preferences preferences, bool sent) => preferences.Set(Id, sent);
}
