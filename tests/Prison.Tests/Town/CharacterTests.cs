using Gatehouse.Framework.Metagame.Buildings;
using Gatehouse.Framework.Metagame.Characters;
using Gatehouse.Framework.Metagame.Stats;
using Xunit;

namespace Gatehouse.Prison.Tests.Town;

public sealed class CharacterTests : IDisposable
{
    private const string Main = "MAIN_BUILDING";

    private readonly TownHost _town = new();

    private BuildingSystem Buildings => _town.Get<BuildingSystem>();

    private Character Hero => _town.Get<CharacterWarehouse>().MainCharacter!;

    private (string Kind, int Level, int Experience, float Health) State =>
        (Hero.Template.Id, Hero.Data.Level.Value, Hero.Data.Xp.Value, Hero.Stats.GetStat(CharacterStatType.HP).GetCurrentValue());

    public void Dispose() => _town.Dispose();

    [Fact]
    public void Whoever_builds_rises()
    {
        Buildings.Create(Main, Main);
        Buildings.Create("first", "SAWMILL");
        _town.Host.Run(32);
        Assert.Equal(("MAIN", 2, 10, 110), State);

        // His health grows with the next login.
        _town.Restart();
        Assert.Equal(("MAIN", 2, 10, 120), State);
    }
}
