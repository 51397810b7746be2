namespace Gatehouse.Framework.Presentation.Assets;

/// <summary>Bundles that a game looks after itself, by name.</summary>
public sealed class BundleRepositories(BundleCache cache)
{
    private readonly Dictionary<string, BundleRepository> _bundles = [];

    /// <summary>Adds a repository, whose download the caller starts.</summary>
    /// <returns>None when the name is taken.</returns>
    public BundleRepository? CreateNewBundleRepositoryWithConfig(RepositoryConfig config)
    {
        var repository = new BundleRepository(config, cache);
        return _bundles.TryAdd(config.BundleName, repository) ? repository : null;
    }

    public BundleRepository? Find(string name) => _bundles.GetValueOrDefault(name);

    /// <summary>Forgets a repository. Its bundle stays with whoever still holds it.</summary>
    public bool UnloadRepository(string name) => _bundles.Remove(name);

    public void FreeBundlesResources()
    {
        foreach (var repository in _bundles.Values)
        {
            repository.FreeResources();
        }
    }
}
