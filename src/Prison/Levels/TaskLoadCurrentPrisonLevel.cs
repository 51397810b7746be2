/*
 * Loads the fixed first level into the container of this task's scene, then prepares what it finds
 * there. The view is initialized before its zones are read, the camera is bound to the level if
 * both exist, and without a view the task still completes.
 */
using Gatehouse.Framework.Foundation.Tasks;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Waiting;
using Gatehouse.Engine.Wiring;
using Gatehouse.Framework.Libraries.CameraBounds;
using Gatehouse.Prison.World.Levels;
using Awaitable = System.Threading.Tasks.Task;

namespace Gatehouse.Prison.Levels;

/// <summary>Adds the first prison to the scene that is entered.</summary>
public sealed class TaskLoadCurrentPrisonLevel : GameTask
{
    private const string FirstLevel = "Prison_00";

    [Inject]
    private readonly SceneService _scenes = null!;

    public override void DoStart() => Load().Forget();

    private async Awaitable Load()
    {
        await _scenes.LoadAsync(FirstLevel, _scenes.ContainerOf(Object.Scene), this);
        var level = _scenes.Find<PrisonLevelView>();
        level?.Initialize();
        if (_scenes.Find<CameraBounds3d>() is { } camera)
        {
            level?.Bound(camera);
        }

        foreach (var zone in level?.ZoneViews ?? [])
        {
            zone.ShowLevel(zone.InitialLevel);
            // Hiding comes after ShowLevel. Only the direct parent is asked: a zone whose parent
            // starts at level 1 is not hidden here, even if its grandparent starts at 0.
            if (zone.ParentZoneView is { InitialLevel: 0 })
            {
                zone.Hide();
            }
        }

        Complete();
    }
}
