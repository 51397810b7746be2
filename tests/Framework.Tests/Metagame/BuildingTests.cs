/*
 * Checks the answers of BuildingsController, the counting in BuildingsRegistry, the stock and the
 * price tables of ResourcesWarehouse. The constructor gives the tests one registry with two
 * templates, a main building, 10 wood and the time 100, and the controller works on that same
 * registry, so a change made through one shows in the other.
 */
using Gatehouse.Framework.Metagame.Buildings.Rules;
using Newtonsoft.Json;
using Xunit;

namespace Gatehouse.Framework.Tests.Metagame;

/// <summary>What scenarios.txt can't say.</summary>
public sealed class BuildingTests
{
    private readonly BuildingsRegistry _registry = new();
    private readonly BuildingsController _rules;

    public BuildingTests()
    {
        _rules = new(_registry);
        _registry.SetTemplates([
            new() { Id = "HALL", BuildCost1 = [0], BuildDuration = [0], WorkerRequired = "builder", ResourceProduced = ["builder"], ResourceStorage = [1] },
            new() { Id = "HUT", BuildCost1 = [7, 9], BuildResource1 = ["wood"], BuildDuration = [5, 5], MaxPerMainBuildingLevel = [2] },
        ]);
        _registry.SetData([new() { Id = "MAIN_BUILDING", TemplateId = "HALL" }]);
        _registry.Resources.Set("wood", 10);
        _registry.Time = 100;
    }

    [Fact]
    public void An_operation_answers_with_what_it_cost_and_why_it_was_refused()
    {
        // Level 0 of HUT costs 7 of the 10 wood, so hut1 is paid for and the 3 left can't pay for
        // hut2.
        var built = _rules.Create("hut1", "HUT");
        Assert.Equal((100, 200, "", "hut1", "HUT"), (built.Time, built.ErrorCode, built.Message, built.BuildingDataId, built.BuildingTemplateId));
        // A record lists both resource places of the template. HUT names only the first, so the
        // second reads as "none" with 0.
        Assert.Equal([new("wood", 7), new("none", 0)], built.Resources);

        var refused = _rules.Create("hut2", "HUT");
        Assert.Equal((201, "Not enough resource to build hut2 with template HUT", 0), (refused.ErrorCode, refused.Message, refused.Resources.Count));
        Assert.Equal("Missing instance with id hut2", _rules.FinishBuild("hut2").Message);
        Assert.Equal("Missing template with id TENT", _rules.Create("a", "TENT").Message);
        Assert.Equal("Id 12 is not valid for new buildings. It should contain at least a letter.", _rules.Create("12", "HUT").Message);

        // HALL needs a "builder" and also provides the only one, so marking the main building as
        // under construction uses 1 of 1 workers.
        _registry.GetData("MAIN_BUILDING")!.IsBuilding = true;
        Assert.Equal(
            "There are 1/1 workers being used, so no more workers can be used. (Workers in resources = 0",
            _rules.CheckWorkersInUse("builder").Message);
    }

    [Fact]
    public void A_removed_building_counts_until_everything_is_cleared()
    {
        _registry.SetData([new() { Id = "a", TemplateId = "HUT" }, new() { Id = "a", TemplateId = "HALL" }, new() { Id = "b", TemplateId = "HUT" }]);
        _rules.Destroy("b");
        _registry.RemoveData("a");
        // Both ids are gone by now, yet one HUT and one HALL are still counted. Clear resets the
        // counts and drops the templates too.
        Assert.Equal((1, 1), (_registry.QuantityOf("HUT"), _registry.QuantityOf("HALL")));

        _registry.Clear();
        Assert.Equal((0, "[]"), (_registry.QuantityOf("HUT"), _registry.TemplatesList()));
    }

    [Theory]
    [InlineData(30, 1, 0)]
    [InlineData(60, 1, 1)]
    [InlineData(1800, 6, 1)]
    [InlineData(3600, 10, 10)]
    [InlineData(7200, 20, 10)]
    public void Time_has_a_price_between_its_steps_or_by_step(int seconds, int between, int byStep)
    {
        int[] ranges = [60, 3600], values = [1, 10];
        // Between steps the price is interpolated and rounded up: 1800 gives 1 + 9 * 1740 / 3540,
        // about 5.4, so 6. Beyond the last step it keeps growing, to 20 at 7200.
        Assert.Equal(between, ResourcesWarehouse.InterpolatedValueByRange(seconds, ranges, values));
        // By step, the last range reached sets the value: nothing below 60, 1 up to 3599, and 10
        // from 3600 on.
        Assert.Equal(byStep, ResourcesWarehouse.ValueByRange(seconds, ranges, values));
    }

    /// <summary>
    /// Below the step the price is a share of it: 5 / 10 * 5 is 2.5, rounded up to 3. With a single
    /// step there is no slope to go on with, so 99 still costs 5.
    /// </summary>
    [Fact]
    public void A_table_of_one_step_has_one_price_from_there_on() =>
        Assert.Equal((3, 5, 5), (
            ResourcesWarehouse.InterpolatedValueByRange(5, [10], [5]),
            ResourcesWarehouse.InterpolatedValueByRange(10, [10], [5]),
            ResourcesWarehouse.InterpolatedValueByRange(99, [10], [5])));

    [Fact]
    public void The_stock_never_falls_below_nothing()
    {
        var stock = _registry.Resources;
        // Spending 11 of 10 and both negative amounts are refused without touching the stock,
        // otherwise spending exactly 10 would not leave 0.
        Assert.False(stock.Spend("wood", 11));
        Assert.False(stock.Spend("wood", -1));
        Assert.False(stock.Store("wood", -1));
        Assert.True(stock.Spend("wood", 10));
        Assert.Equal((0, 0, ""), (stock.Get("wood"), stock.GetPremium(), stock.GetPremiumId()));
    }

    [Theory]
    [InlineData("")]
    [InlineData("null")]
    [InlineData("{}")]
    public void A_file_that_is_no_list_is_reported(string json)
    {
        Assert.ThrowsAny<JsonException>(() => _registry.Init(json));
        Assert.ThrowsAny<JsonException>(() => _registry.Resources.Init(json));
    }
}
