using Newtonsoft.Json.Linq;

namespace Gatehouse.Engine.Machines;

/// <summary>Stands in for an action that data names and the program does not have yet. It answers a question with no, or finishes at once.</summary>
public sealed class PlainAction(string type, JObject values) : StateAction
{
    private readonly string _noEvent = EventIn(values, "NoEvent");

    public override bool Finishes => _noEvent.Length == 0;

    public override IEnumerable<string> SentEvents => [EventIn(values, "YesEvent"), _noEvent];

    internal override string Name => type;

    /// <summary>Any text in it may be the name of an event.</summary>
    internal IEnumerable<string> Texts =>
        values.Descendants().OfType<JValue>().Where(value => value.Type == JTokenType.String).Select(value => (string)value!);

    public override void OnEnter(StateMachine machine)
    {
        if (Finishes)
        {
            Finish(machine);
        }
        else
        {
            machine.SendEvent(_noEvent);
        }
    }

    private static string EventIn(JObject values, string key) => (string?)values.GetValue(key, StringComparison.OrdinalIgnoreCase) ?? "";
}
