/*
 * Fills BundleCache one bundle at a time and writes each asset's bundle id to the preferences,
 * where FromBundleProvider looks it up. The task completes before the downloads do, so an asset
 * may not be found yet.
 */
using Gatehouse.Engine.Files;
using Gatehouse.Engine.Waiting;
using Gatehouse.Engine.Wiring;
using Gatehouse.Framework.Data.Models;
using Gatehouse.Framework.Foundation.Tasks;

namespace Gatehouse.Framework.Presentation.Assets;

/// <summary>Downloads the bundles that the game data names, while the game goes on, and notes which asset lies in which.</summary>
public sealed class TaskLoadBundles : GameTask
{
    [Inject]
    private readonly GameStaticModel _gameData = null!;

    [Inject]
    private readonly BundleCache _cache = null!;

    [Inject]
    private readonly Preferences _preferences = null!;

    public override void DoStart()
    {
        Load().Forget();
        Complete();
    }

    private async Task Load()
    {
        foreach (var (id, model) in _gameData.Bundles.OrderBy(bundle => bundle.Value.Priority).ToArray())
        {
            var bundle = await _cache.Open(model.Address, model.VersionHash, model.Checksum, this);
            // A bundle that can't be had adds no names. If two hold "coin", the one loaded later,
            // with the higher priority number, overwrites the id.
            foreach (var name in bundle?.Names ?? [])
            {
                _preferences.Set(name.ToLowerInvariant(), id);
            }
        }
    }
}
