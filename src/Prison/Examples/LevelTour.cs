using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Wiring;
using Gatehouse.Prison.World.Levels;

namespace Gatehouse.Prison.Examples;

/// <summary>Shows the level that was opened alone, with every zone built.</summary>
public sealed class LevelTour : Component
{
    [Field]
    public int Level { get; set; } = 1;

    [Inject]
    private readonly SceneService _scenes = null!;

    protected override void OnStart()
    {
        var view = _scenes.Find<PrisonLevelView>();
        view?.Initialize();
        foreach (var zone in view?.ZoneViews ?? [])
        {
            zone.ShowLevel(zone is World.Zones.ZoneFurnitureView ? Level : 1);
        }
    }
}
