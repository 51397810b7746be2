using Gatehouse.Engine.Machines;
using Gatehouse.Prison.People;
using Gatehouse.Prison.People.Prisoners;
using Gatehouse.Prison.People.Workers;
using Gatehouse.Prison.World.Slots;
using Gatehouse.Prison.World.Time;
using Gatehouse.Prison.World.Zones;
using Xunit;

namespace Gatehouse.Prison.Tests.Game;

/// <summary>Lets a prison live for days, and looks for anybody who gets stuck.</summary>
public sealed class LifeTests : IDisposable
{
    private const int Days = 3;
    private const float HoursBetweenLooks = 0.5f;

    /// <summary>A night's sleep is the longest that anybody does.</summary>
    private const float LongestHours = 9;

    private readonly PlayedGame _game = new("PRISON_00");
    private readonly Dictionary<int, (string State, float Hours)> _states = [];

    public void Dispose() => _game.Dispose();

    [Theory]
    [InlineData(6)]
    [InlineData(24)]
    [InlineData(36)]
    public void Everybody_always_has_something_to_do(int inmates)
    {
        var prisoners = _game.Get<PrisonersSystem>();
        while (prisoners.Prisoners.Count > inmates)
        {
            prisoners.Remove(prisoners.Prisoners[^1]);
        }

        for (var look = 0; look < Days * 24 / HoursBetweenLooks; look++)
        {
            _game.PlayHours(HoursBetweenLooks);
            foreach (var person in _game.Get<PeopleSystem>().PeopleInScene)
            {
                CheckState(person);
                Assert.True(person.Slots.Slot is not { } slot || slot.PersonId == person.Id, $"{Describe(person)} has lost his place");
            }

            foreach (var slot in _game.Get<ZonesSystem>().ZonesInScene.SelectMany(zone => zone.Slots.Slots))
            {
                Assert.True(slot.IsFree || _game.Get<PeopleSystem>().Find(slot.PersonId) is not null, $"{slot.PersonId} is gone, but keeps a place in {slot.OwnerZone.Id}");
            }
        }
    }

    private void CheckState(PeopleController person)
    {
        var state = $"{Describe(person)} at {person.View!.Position}";
        var (before, hours) = _states.GetValueOrDefault(person.Id);
        hours = before == state ? hours + HoursBetweenLooks : 0;
        _states[person.Id] = (state, hours);

        // Staff rests until there is work.
        var isResting = person is WorkerController && (person.Slots.Slot is null or { Type: SlotType.Idle });
        Assert.True(hours < LongestHours || isResting, $"{state} since {hours} hours, at {_game.Get<TimeService>().GameTime}");
    }

    private static string Describe(PeopleController person)
    {
        var machine = person.Fsm!.Deepest;
        return $"{person.Model.Type} {person.Id} is in {machine.Object.Name}.{machine.Object.Get<StateMachine>()!.State?.Name}";
    }
}
