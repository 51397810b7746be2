/*
 * Checks what a room shows at each level, and that missing looks are survived. Each test builds a
 * TestHost of its own, registers models and prefabs as text and loads a small scene from JSON. A
 * ZoneView is initialised before ShowLevel puts the model for the level below the room.
 */
using Autofac;
using Gatehouse.Engine.Drawing.Models;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Tests;
using Gatehouse.Prison.World.Effects;
using Gatehouse.Prison.World.Zones;
using Xunit;

namespace Gatehouse.Prison.Tests.World;

public sealed class LooksTests
{
    [Fact]
    public void Furniture_may_be_named_after_its_room()
    {
        using var test = new TestHost();
        test.Model("Rooms/CELL/CELL_01", "box 1 #FFFFFF");
        var room = test.Load("""
            {"objects": [{"name": "P00_CELL_01", "components": {"ZoneView": {"prefabFolder": "Rooms/CELL"}}, "children": [{"name": "P00_CELL_BED_01"}, {"name": "CELL_BED_02"}]}]}
            """).Roots[0];
        room.Get<ZoneView>()!.Initialize();
        room.Get<ZoneView>()!.ShowLevel(1);
        // The furniture shares its beginning with the room or the model, yet it stays, and the
        // model comes after it.
        Assert.Equal(["P00_CELL_BED_01", "CELL_BED_02", "CELL_01"], room.Children.Select(static child => child.Name));
    }

    [Fact]
    public void A_level_without_a_prefab_is_the_one_before_it_in_its_own_model_and_one_without_either_is_told()
    {
        using var test = new TestHost();
        foreach (var model in new[] { "CELL_00", "CELL_01", "CELL_02", "CELL_HARBOUR_01" })
        {
            test.Model($"Rooms/CELL/{model}", "box 1 #FFFFFF");
        }

        // Only level 1 has a prefab, and its one SlotView makes it recognisable by the count of
        // slots.
        test.Prefab("Rooms/CELL/CELL_01", """{"name": "CELL_01", "components": {"Model": {"name": "Rooms/CELL/CELL_01"}}, "children": [{"name": "Bunk", "components": {"SlotView": {}}}]}""");
        var rooms = test.Load("""
            {"objects": [
              {"name": "Cell", "components": {"ZoneView": {"prefabFolder": "Rooms/CELL"}}},
              {"name": "Harbour", "components": {"ZoneView": {"prefabFolder": "Rooms/CELL", "prefabPrefix": "CELL_HARBOUR_"}}}]}
            """).Roots;

        // Level 0 has no prefab before it, so it is the bare model with no slot. Level 2 borrows
        // the prefab of level 1, hence one slot, but wears CELL_02.
        Assert.Equal(["CELL_00 has 0", "CELL_01 has 1", "CELL_02 has 1"], Enumerable.Range(0, 3).Select(level => Show(0, level)));
        // Harbour has a model of its own for level 1 only, and falls back to the plain CELL models
        // for 0 and 2.
        Assert.Equal(["CELL_00 has 0", "CELL_HARBOUR_01 has 1", "CELL_02 has 1"], Enumerable.Range(0, 3).Select(level => Show(1, level)));
        Assert.Empty(test.Errors);
        // With neither model nor prefab nothing is shown: the name is empty, no slots are left,
        // and one error names the room.
        Assert.Equal(" has 0", Show(0, 3));
        Assert.Equal(["There is neither a model nor a prefab \"Rooms/CELL/CELL_03\": Cell shows it"], test.Errors);

        string Show(int room, int level)
        {
            var zone = rooms[room].Get<ZoneView>()!;
            zone.Initialize();
            zone.ShowLevel(level);
            return $"{Path.GetFileName(zone.CurrentInstance?.Get<Model>()!.Data!.Name)} has {zone.Slots.Count}";
        }
    }

    [Fact]
    public void An_effect_that_does_not_exist_stops_nothing()
    {
        using var test = new TestHost();
        // Pools and colours are null on purpose: the test would break if either were used for an
        // effect that is missing.
        var effects = new FxService(new FxSettings(), test.Host.Container.Resolve<Templates>(), pools: null!, colors: null!);
        effects.ShowMoneyFeedback(default, money: 120);
        Assert.Null(effects.Spawn("", default));
    }
}
