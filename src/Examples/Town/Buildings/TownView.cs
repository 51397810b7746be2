/*
 * Keeps the scene in step with the player's buildings by polling, with no events. Each Update
 * first drops the model of a building that has gone, then passes the remaining ones to Show, which
 * does work only where the level or the building flag differs from what _shown remembers. That
 * dictionary links a building's id to its model and last drawn state, so both steps depend on it
 * being written after each change.
 */
using System.Numerics;
using Gatehouse.Engine.Drawing;
using Gatehouse.Engine.Drawing.Models;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Wiring;
using Gatehouse.Examples.Gallery;
using Gatehouse.Framework.Data.Buildings;
using Gatehouse.Framework.Data.Models;
using Gatehouse.Framework.Metagame.Buildings.Rules;
using Gatehouse.Framework.World;

namespace Gatehouse.Examples.Town.Buildings;

/// <summary>Shows each of the player's buildings on a plot, and a site wherever one is built. The models are called as the templates are.</summary>
public sealed class TownView : Component, IUpdated
{
    private const string Site = "Site";
    private const float GrowthPerLevel = 0.12f;
    private const float SeenFrom = -20;

    private static readonly Box Square = new(new Vector3(-10, 0, -8), new Vector3(10, 4, 10));

    private readonly Dictionary<string, (Model Model, int Level, bool IsBuilding)> _shown = [];

    /// <summary>The first one is the main building's.</summary>
    [Field]
    private readonly SceneObject[] _plots = [];

    /// <summary>Copied for each building.</summary>
    [Field]
    private readonly Model _building = null!;

    /// <summary>The folder of the models.</summary>
    [Field]
    private readonly string _models = "";

    /// <summary>Plays where something is finished.</summary>
    [Field]
    private readonly ParticleBehaviour _finished = null!;

    [Field]
    private readonly Turntable _sight = null!;

    [Inject]
    private readonly GameDynamicModel _player = null!;

    [Inject]
    private readonly BuildingsRegistry _registry = null!;

    [Inject]
    private readonly SceneService _scenes = null!;

    public void Update(float seconds)
    {
        RemoveCancelled();
        foreach (var building in _player.Buildings.Values)
        {
            Show(building);
        }
    }

    protected override void OnStart() => _sight.Look(Square, SeenFrom);

    private void Show(BuildingDynamicModel building)
    {
        if (!_shown.TryGetValue(building.Id, out var shown))
        {
            if (FindPlot(building.Id) is not { } plot)
            {
                return;
            }

            shown.Model = _scenes.Instantiate(_building.Object, plot).Get<Model>()!;
            shown.Model.Object.Active = true;
        }
        else if ((shown.Level, shown.IsBuilding) == (building.Level, building.IsBuilding))
        {
            // Most frames end here, since nothing has changed since the last drawing.
            return;
        }
        else if (building.Level > shown.Level)
        {
            // A building seen for the first time takes the branch above, so what already stands at
            // the start sets off no effect. A site that ends without a higher level changes its
            // look below, but plays nothing either.
            _finished.Object.WorldPosition = shown.Model.Object.WorldPosition;
            _finished.Play();
        }

        shown.Model.Name = _models + (building.IsBuilding ? Site : building.TemplateId);
        // A site has scale 1. A finished building grows with its level: level 3 gives 1 + 0.12 * 3
        // = 1.36.
        shown.Model.Object.Scale = new(1 + (building.IsBuilding ? 0 : GrowthPerLevel * building.Level));
        // The tuple got from the dictionary is a copy, so the new model and state must be written
        // back, or the next frame would create another model.
        _shown[building.Id] = (shown.Model, building.Level, building.IsBuilding);
    }

    /// <summary>
    /// Plot 0 is kept for the main building, whatever lies on it. Any other building gets the first
    /// later plot without children, or null when all are taken; Show then records nothing and tries
    /// again next frame.
    /// </summary>
    private SceneObject? FindPlot(string id) => id == _registry.MainBuildingId
        ? _plots[0]
        : _plots.Skip(1).FirstOrDefault(plot => plot.Children.Count == 0);

    private void RemoveCancelled()
    {
        foreach (var (id, shown) in _shown)
        {
            if (!_player.Buildings.ContainsKey(id))
            {
                shown.Model.Object.Destroy();
                _shown.Remove(id);
                // Ends after one removal, so the loop does not go on over a dictionary it has just
                // changed. A second cancelled building waits for the next frame.
                return;
            }
        }
    }
}
