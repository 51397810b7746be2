/*
 * Creates one inactive stand for each effect in the library, then switches all of them off and on
 * again every Round seconds. OnStart starts this as a loop that nobody awaits; it has no exit of
 * its own and leaves by the exception of the wait when this component's lifetime ends.
 */
using System.Numerics;
using Gatehouse.Engine.Drawing.Effects;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Waiting;
using Gatehouse.Engine.Wiring;

namespace Gatehouse.Examples.Drawing;

/// <summary>Plays all effects in three rows, over and over.</summary>
public sealed class EffectShow : Component
{
    private const int Rows = 3;
    private const float Round = 3f;

    private static readonly Vector3 Distance = new(5f, 0, 6.5f);

    [Inject]
    private readonly EffectLibrary _library = null!;

    [Inject]
    private readonly SceneService _scenes = null!;

    [Inject]
    private readonly Waits _waits = null!;

    protected override void OnStart() => Play().Forget();

    private async Task Play()
    {
        var names = _library.Names.ToArray();
        // Rounds up, so that three rows are enough: ten names give (10 + 2) / 3 = 4 columns.
        var columns = (names.Length + Rows - 1) / Rows;
        var shown = names.Select((name, i) =>
        {
            // Centred on both axes: rows 0, 1 and 2 get 1, 0 and -1, which Distance stretches to
            // 6.5, 0 and -6.5 on Z.
            var place = new Vector3((i % columns) - ((columns - 1) / 2f), 0, ((Rows - 1) / 2f) - (i / columns));
            var stand = new SceneObject(name) { Position = (place * Distance) + Vector3.UnitY, Active = false };
            stand.Add<Effect>().Name = name;
            SceneService.Inject(stand, _scenes.ContainerOf(Object.Scene));
            stand.SetParent(Object, keepWorldPlace: false);
            return stand;
        }).ToArray();
        while (true)
        {
            foreach (var stand in shown)
            {
                // Switching off first makes the next line a real change; a stand that is active
                // already would otherwise just stay so.
                stand.Active = false;
                stand.Active = true;
            }

            await _waits.Seconds(Round, this);
        }
    }
}
