using Newtonsoft.Json.Linq;

namespace Gatehouse.Engine.Machines;

/// <summary>Stands in for an action that data names and the program does not have yet. It finishes at once.</summary>
public sealed class PlainAction(string type, JObject values) : StateAction
{
    public string Type => type;

    public JObject Values => values;

    /// <summary>Any text in it may be the name of an event.</summary>
    internal IEnumerable<string> Texts =>
        values.Descendants().OfType<JValue>().Where(value => value.Type == JTokenType.String).Select(value => (string)value!);

    public override void OnEnter(StateMachine machine) => Finish(machine);
}
