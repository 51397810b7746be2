/*
 * Builds a small town through the client's systems and checks that the client, which answers at
 * once, and the server, which answers a little later, come to the same result. Do and Create make
 * an operation and then let the host run, so the server's answer has arrived when they return;
 * tests that need the time before it call BuildingSystem directly. A restart brings back what the
 * server has kept. The results are numbers of the protocol, with 200 for success.
 */
using Gatehouse.Framework.Backend.Accounts;
using Gatehouse.Framework.Backend.Client;
using Gatehouse.Framework.Data.Buildings;
using Gatehouse.Framework.Data.Models;
using Gatehouse.Framework.Foundation;
using Gatehouse.Framework.Foundation.Messages;
using Gatehouse.Framework.Metagame;
using Gatehouse.Framework.Metagame.Buildings;
using Gatehouse.Framework.Metagame.Buildings.Rules;
using Xunit;

namespace Gatehouse.Prison.Tests.Town;

public sealed class BuildingTests : IDisposable
{
    private const string Main = "MAIN_BUILDING";

    private readonly TownHost _town = new();

    /// <summary>
    /// Asked for on each use, because a restart replaces the systems and an old one would show the
    /// town as it was before.
    /// </summary>
    private BuildingSystem Buildings => _town.Get<BuildingSystem>();

    public void Dispose() => _town.Dispose();

    [Fact]
    public void A_town_is_built_and_is_there_after_a_restart()
    {
        // Nothing else can be built before the main building stands, so the same sawmill is
        // refused here and accepted two lines on.
        Assert.Equal(204, Create("SAWMILL", out _));
        Assert.Equal(200, Create(Main, out var main));
        Assert.Equal(200, Create("SAWMILL", out var sawmill));
        // A building under construction has level -1 and holds the builder until it reaches level
        // 0.
        Assert.Equal((-1, true, 400, 0), (sawmill.Level, sawmill.IsBuilding, _town.Amount("gold"), _town.Amount("builder")));
        // The only builder is at the sawmill, so the store is refused for want of one.
        Assert.Equal(217, Create("WOOD_STORE", out _));

        _town.Host.Run(31);
        Assert.Equal((0, false, 1), (sawmill.Level, sawmill.IsBuilding, _town.Amount("builder")));
        Assert.Equal(10, _town.Get<GameDynamicModel>().MainPlayer!.Xp.Value);

        _town.Host.Run(1800);
        Assert.Equal(200, Do(Buildings.BoostProduction(main.Id)));
        Assert.Equal(195, _town.Amount("gems"));
        Assert.Equal(30, Buildings.CollectResources(main.Id).Amount);
        // What is collected is reported at once, but it reaches the store only with the server's
        // answer: the gold is still 400 here and 430 after the short run.
        Assert.Equal(400, _town.Amount("gold"));
        _town.Host.Run(0.2);
        Assert.Equal(430, _town.Amount("gold"));

        // Build takes the level the building has now, not the one it is to reach: 0 here, for an
        // upgrade to 1.
        Assert.Equal(200, Do(Buildings.Build(main.Id, main.Level)));
        Assert.Equal(200, Do(Buildings.FinishBuildInstantly(main.Id)));
        // The upgrade takes 100 gold, from 430 to 330, and finishing it at once takes one gem,
        // from 195 to 194.
        Assert.Equal((1, 300, 330, 194), (main.Level, _town.Amount("wood"), _town.Amount("gold"), _town.Amount("gems")));

        _town.Restart();
        Assert.Equal((300, 330, 194), (_town.Amount("wood"), _town.Amount("gold"), _town.Amount("gems")));
        Assert.Equal(30, _town.Get<GameDynamicModel>().MainPlayer!.Xp.Value);
        Assert.Equal(["MAIN_BUILDING 1", "SAWMILL 0"], Buildings.Buildings.Select(building => $"{building.TemplateId} {building.Level}").Order());
        Assert.Empty(_town.Complaints);
    }

    [Fact]
    public void What_is_cancelled_is_gone_and_gives_back_only_what_there_is_room_for()
    {
        Create(Main, out _);
        // Called without Do, which would wait for the server and so hide the case this test is
        // about.
        Assert.Equal(200, Buildings.Create("MILL", "SAWMILL").ErrorCode);
        Assert.True(_town.Get<PlayerSystem>().ConvertResourcesFromPremium("gems", "gold", 550));
        Assert.Equal(950, _town.Amount("gold"));

        // The answer to the creation is still on its way, and must not bring the building back.
        Assert.Equal(200, Buildings.CancelBuild("MILL").ErrorCode);
        // The store holds 1000 and has 950 in it, so only 50 gold come back and the rest of the
        // price is lost.
        Assert.Equal((1000, 1), (_town.Amount("gold"), _town.Amount("builder")));
        _town.Host.Run(0.5);
        Assert.Equal((1000, 1), (_town.Amount("gold"), _town.Amount("builder")));

        _town.Restart();
        Assert.Equal((1000, 1), (_town.Amount("gold"), Buildings.Buildings.Count));
        Assert.Empty(_town.Complaints);
    }

    [Fact]
    public void What_the_server_refuses_to_build_does_not_stay()
    {
        Create(Main, out _);
        var templates = _town.Get<GameStaticModel>().Buildings;
        // Only the client's copy of the template changes. It now lets two stores through, so the
        // second is accepted here and refused by the server.
        templates["WOOD_STORE"] = templates["WOOD_STORE"] with { MaxPerMainBuildingLevel = [2] };
        Assert.Equal(200, Buildings.CreateInstantly("first", "WOOD_STORE").ErrorCode);
        Assert.Equal(200, Buildings.CreateInstantly("second", "WOOD_STORE").ErrorCode);

        // The server still allows only one.
        _town.Host.Run(2);
        Assert.Equal([Main, "first"], _town.Get<GameDynamicModel>().Buildings.Keys);
    }

    [Fact]
    public void Gems_fill_a_store_as_far_as_there_is_room()
    {
        Assert.Equal(ErrorCodes.UserUnknownResource, Fill("stone"));
        Assert.Equal(ErrorCodes.None, Fill("wood"));
        // The store is filled to its limit of 1000, and a second try then finds no room instead of
        // taking gems for nothing.
        Assert.Equal((1000, 195), (_town.Amount("wood"), _town.Amount("gems")));
        Assert.Equal(ErrorCodes.UserFillAlreadyMax, Fill("wood"));
        Assert.Equal(ErrorCodes.UserUnknownResource, _town.Wait(
            _town.Get<CallUserController>().ConvertResource(ResourceStaticModel.None, 5, _town.Get<WebCallJsonEngine>())).ErrorCode);

        int Fill(string resource) =>
            _town.Wait(_town.Get<CallUserController>().FillWarehouse(resource, _town.Get<WebCallJsonEngine>())).ErrorCode;
    }

    [Fact]
    public void New_and_finished_buildings_are_told_once()
    {
        var news = new List<string>();
        Listen();
        Create(Main, out var main);
        Create("SAWMILL", out _);
        _town.Host.Run(33);
        // The main building is there at once, so it is told as new but not as done; it is told as
        // done only after its upgrade below.
        Assert.Equal(["new MAIN_BUILDING", "new SAWMILL", "done SAWMILL"], news);

        Buildings.Build(main.Id, main.Level);
        _town.Host.Run(63);
        Assert.Equal(["new MAIN_BUILDING", "new SAWMILL", "done SAWMILL", "done MAIN_BUILDING"], news);

        news.Clear();
        _town.Restart();
        // The restarted town has a new bus, so the listeners are added again. Buildings that come
        // from the save must not be told as new.
        Listen();
        _town.Host.Run(3);
        Assert.Empty(news);

        void Listen()
        {
            var bus = _town.Get<MessageBusController>();
            bus.Subscribe<BuildingCreatedEvent>(created => news.Add($"new {created.Building.TemplateId}"));
            bus.Subscribe<BuildingFinishedEvent>(finished => news.Add($"done {finished.Building.TemplateId}"));
        }
    }

    /// <summary>Answers at once, then gives the server time: it must come to the same end.</summary>
    private int Do(BuildingOperationRecord record)
    {
        string[] resources = ["wood", "gold", "gems", "builder"];
        // The operation was carried out before Do was entered, so these amounts already contain
        // what the client took. The server may neither take it again nor give it back.
        var amounts = Array.ConvertAll(resources, _town.Amount);
        _town.Host.Run(0.2);
        Assert.Equal(amounts, Array.ConvertAll(resources, _town.Amount));
        return record.ErrorCode;
    }

    private int Create(string template, out BuildingDynamicModel building)
    {
        var id = Buildings.GetNewBuildingId(template);
        var code = Do(Buildings.Create(id, template));
        // After a refusal no building has this id and the result is null, so callers leave it out
        // in those cases.
        building = _town.Get<GameDynamicModel>().Buildings.GetValueOrDefault(id)!;
        return code;
    }
}
