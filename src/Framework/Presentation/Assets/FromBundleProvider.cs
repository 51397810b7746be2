using Gatehouse.Engine.Files;
using Gatehouse.Framework.Data.Models;

namespace Gatehouse.Framework.Presentation.Assets;

/// <summary>Takes assets out of bundles. The preferences tell the bundle of each, under the asset's name in lower case.</summary>
public sealed class FromBundleProvider(Preferences preferences, GameStaticModel gameData, BundleCache cache)
{
    private const string CopyMark = "(Clone)";

    private readonly Dictionary<string, OpenBundle> _openedBundles = [];

    public T? ProvideResourceByName<T>(string name, bool closeBundle, CleanType cleanType)
        where T : class
    {
        var id = BundleOf(name);
        if (id.Length == 0)
        {
            return null;
        }

        if (!_openedBundles.TryGetValue(id, out var opened))
        {
            // One that can't be had is noted as well: it holds up the game once in a scene, not at every picture.
            opened = new OpenBundle(gameData.Bundles.Find(id) is { } model ? cache.Open(model.Address, model.VersionHash, model.Checksum) : null);
            _openedBundles.Add(id, opened);
        }

        var asset = opened.Bundle?.Find<T>(name);
        if (asset is null)
        {
            return null;
        }

        if (closeBundle)
        {
            CloseUnused(id, opened);
        }
        else if (cleanType == CleanType.MANUAL)
        {
            opened.ManualUses++;
        }
        else
        {
            opened.SceneUses++;
        }

        return asset;
    }

    /// <summary>Gives back one use of an asset, or of a copy of it.</summary>
    /// <returns>Whether there was one.</returns>
    public bool UnloadResource(string name)
    {
        var mark = name.IndexOf(CopyMark, StringComparison.OrdinalIgnoreCase);
        var id = BundleOf(mark < 0 ? name : name[..mark]);
        if (!_openedBundles.TryGetValue(id, out var opened) || opened.IsUnused)
        {
            return false;
        }

        if (opened.ManualUses > 0)
        {
            opened.ManualUses--;
        }
        else
        {
            opened.SceneUses--;
        }

        CloseUnused(id, opened);
        return true;
    }

    /// <summary>Gives back all that was provided for the scene.</summary>
    public void OnExitScene()
    {
        foreach (var (id, opened) in _openedBundles)
        {
            opened.SceneUses = 0;
            CloseUnused(id, opened);
        }
    }

    private string BundleOf(string name) => preferences.GetText(name.ToLowerInvariant());

    private void CloseUnused(string id, OpenBundle opened)
    {
        if (opened.IsUnused)
        {
            _openedBundles.Remove(id);
        }
    }

    private sealed class OpenBundle(AssetBundle? bundle)
    {
        public AssetBundle? Bundle => bundle;

        public int ManualUses { get; set; }

        public int SceneUses { get; set; }

        public bool IsUnused => ManualUses + SceneUses == 0;
    }
}
