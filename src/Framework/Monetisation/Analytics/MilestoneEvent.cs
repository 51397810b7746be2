using Gatehouse.Engine.Files;

namespace Gatehouse.Framework.Monetisation.Analytics;

/// <summary>A count that has reached a round number. Whether it was reported before is remembered on this device.</summary>
public sealed record MilestoneEvent : IEvent
{
    public MilestoneEvent(string name, string[] categories, float value)
    {
        this.name = FormattableString.Invariant($"{name}_{value}");
        id = string.Concat(categories.Select(category => category + "/")) + this.name;
        this.categories = categories;
        this.value = value;
    }

    public string id { get; }

    public string name { get; }

    public string[] categories { get; }

    public float value { get; }

    public bool HasBeenSentBefore(Preferences preferences) => preferences.GetInt(id) == 1;

    public void SetSentBefore(Preferences preferences, bool sent) => preferences.Set(id, sent);
}
