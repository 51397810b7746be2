/*
 * Draws one event by weight when its state is entered, and sends it to the machine. FindMistake
 * reports empty weights and those of 0 or less, since the draw in OnEnter needs a total above 0.
 */
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Wiring;

namespace Gatehouse.Engine.Machines.Actions;

/// <summary>Sends one of several events. One with twice the weight comes twice as often.</summary>
public sealed class RandomEvent : StateAction
{
    [Field]
    public Dictionary<string, float> Weights { get; init; } = [];

    [Inject]
    private readonly Chance _chance = null!;

    public override bool Finishes => false;

    public override IEnumerable<string> SentEvents => Weights.Keys;

    public override string? FindMistake(MachineFile file) =>
        Weights.Count == 0 || Weights.Values.Any(weight => weight <= 0) ? "needs \"weights\" that give each event a number above 0" : null;

    public override void OnEnter(StateMachine machine)
    {
        var total = 0f;
        foreach (var (_, weight) in Weights)
        {
            total += weight;
        }

        // With A at 1 and B at 3, the total is 4. A draw of 0.5 falls below 0 at A; one of 2.5
        // leaves 1.5 after A and falls below 0 at B.
        var left = _chance.Between(0, total);
        var chosen = "";
        foreach (var (name, weight) in Weights)
        {
            // Set before the test, so that the last event is sent if rounding keeps the rest from
            // falling below 0.
            chosen = name;
            left -= weight;
            if (left < 0)
            {
                break;
            }
        }

        machine.SendEvent(chosen);
    }
}
