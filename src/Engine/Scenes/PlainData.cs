using Newtonsoft.Json.Linq;

namespace Gatehouse.Engine.Scenes;

/// <summary>Stands in for a component that data names and the program does not have yet.</summary>
public sealed class PlainData : Component
{
    [Field]
    public string Type { get; set; } = "";

    [Field]
    public JObject? Fields { get; set; }
}
