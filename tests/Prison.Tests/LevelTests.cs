using Gatehouse.Engine.Hosts;
using Gatehouse.Engine.Logging;
using Gatehouse.Engine.Scenes;
using Gatehouse.Prison.World.Levels;
using Gatehouse.Prison.World.Zones;
using Xunit;

namespace Gatehouse.Prison.Tests;

public sealed class LevelTests
{
    [Theory]
    [InlineData("Prison_00")]
    [InlineData("Prison_01")]
    public void Every_zone_of_a_level_shows_all_its_looks(string scene)
    {
        var errors = new List<string>();
        void Remember(LogLevel level, string line)
        {
            if (level == LogLevel.Error)
            {
                errors.Add(line);
            }
        }

        Log.Written += Remember;
        using var host = new HeadlessHost(new Clock(), ContentFolder.Find(), [typeof(PrisonLevelView).Assembly, typeof(Framework.Foundation.Messages.MessageBus).Assembly]);
        var level = host.Scenes.Load(scene).Roots[0].Get<PrisonLevelView>()!;
        level.Initialize();
        foreach (var zone in level.ZoneViews)
        {
            var isFurniture = zone is ZoneFurnitureView;
            for (var shown = 0; shown <= (isFurniture ? 3 : 1); shown++)
            {
                zone.ShowLevel(shown);
                Assert.NotNull(zone.CurrentInstance);
            }

            if (!isFurniture)
            {
                zone.ShowBuilding();
                Assert.NotNull(zone.CurrentInstance);
                Assert.True(zone.Slots.Count >= 5, $"{zone.Id} has room for {zone.Slots.Count} builders");
            }
        }

        Assert.Equal(7, level.ManagerSlots.Count);
        Log.Written -= Remember;
        Assert.Empty(errors);
    }
}
