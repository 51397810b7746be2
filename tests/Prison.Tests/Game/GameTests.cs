using Gatehouse.Framework.Data.Json;
using Gatehouse.Prison.Economy;
using Gatehouse.Prison.Levels;
using Gatehouse.Prison.Money;
using Gatehouse.Prison.Saves;
using Gatehouse.Prison.World.Time;
using Gatehouse.Prison.World.Zones;
using Xunit;

namespace Gatehouse.Prison.Tests.Game;

public sealed class GameTests : IDisposable
{
    private readonly PlayedGame _game = new();

    public void Dispose() => _game.Dispose();

    [Fact]
    public void A_prison_earns_every_hour_but_midnight()
    {
        var (money, profits) = (_game.Get<CurrencyService>().Money, _game.Get<ProfitsService>().Profits);
        Assert.Equal(_game.Get<PrisonLevelsSystem>().LoadedPrisonLevel!.Model.StaticModel.InitialMoney, money);
        Assert.NotEqual(0, profits);

        _game.PlayHours(48);
        Assert.Equal(money + (46 * profits), _game.Get<CurrencyService>().Money, 3);
        Assert.Equal(2, _game.Get<TimeService>().Day);
    }

    [Fact]
    public void A_closed_game_opens_as_it_was()
    {
        var zone = _game.Get<ZonesSystem>().Find(ZonesBuildIndicatorService.CanBeBuilt)[0];
        zone.Build.LevelUp();
        zone.Build.SetSpeedLevel(1);
        _game.PlayHours(0.5f);
        _game.Get<ManagerSystem>().Hire("director");
        _game.Get<CurrencyService>().AddMoney(1234.5);
        var left = Describe();
        _game.Close();

        _game.Open();
        Assert.Equal(left, Describe());
        Assert.Equal((true, 2f), (_game.Get<ZonesSystem>().Find(zone.Id)!.Build.IsBuilding, _game.Get<ProfitsService>().TotalMultiplier));
    }

    /// <summary>Everything that a save holds, but for the moment of it.</summary>
    private string Describe() =>
        _game.Get<IJsonSystem>().SerializeObject(_game.Get<SaveModelGenerator>().GenerateSaveModel(previous: null, time: 0));
}
