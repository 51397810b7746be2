using Gatehouse.Engine.Wiring;
using Gatehouse.Prison.Economy;
using Gatehouse.Prison.People;

namespace Gatehouse.Prison.Game.Events;

/// <summary>What follows when somebody comes or goes.</summary>
public sealed class PeopleEvents(PeopleSystem people, ProfitsService profits) : IInitializable
{
    public void Initialize() => people.CountChanged += _ => profits.RefreshProfits();
}
