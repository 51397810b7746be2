using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Waiting;
using Gatehouse.Framework.Foundation.Tasks;

namespace Gatehouse.Framework.Presentation.Assets;

/// <summary>Where a bundle comes from, and who waits for it.</summary>
/// <param name="Host">The download ends with it.</param>
/// <param name="BundleName">The repository's name.</param>
/// <param name="Url">The full address of the file.</param>
/// <param name="Hash">The file's MD5.</param>
/// <param name="Crc">The file's CRC-32.</param>
public sealed record RepositoryConfig(IWaitOwner Host, string BundleName, string Url, UInt128 Hash, uint Crc)
{
    public uint Version { get; init; }

    /// <summary>Hears of a failed download. Without it the failure is thrown on.</summary>
    public Action<Exception>? TaskOnError { get; init; }
}

/// <summary>One bundle that somebody downloads, uses and frees himself.</summary>
public sealed class BundleRepository(RepositoryConfig config, BundleCache cache)
{
    private AssetBundle? _assetBundle;
    private DownloadProgress? _download;

    public string Name => config.BundleName;

    public uint Version => config.Version;

    /// <summary>The last download went well.</summary>
    public bool Initialized { get; private set; }

    /// <summary>From 0 to 1 while a download runs, otherwise 0.</summary>
    public float Progress => _download?.Part ?? 0;

    /// <summary>The download, to be run by the caller, who may add what follows it.</summary>
    public IPromise InitializeRepositoryTask() => MicroTaskFactory.CreateRoutineMicroTask(config.Host, Download, config.TaskOnError);

    public SceneObject? GetResourceByName(string name) => GetResourceByType<SceneObject>(name);

    public T? GetResourceByType<T>(string name)
        where T : class => _assetBundle?.Find<T>(name);

    public IEnumerable<T> GetResourcesByType<T>() => _assetBundle?.All<T>() ?? [];

    /// <summary>The prefabs that carry such a component.</summary>
    public IEnumerable<SceneObject> GetResourcesWithComponent<T>()
        where T : class => GetResourcesByType<SceneObject>().Where(prefab => prefab.Get<T>() is not null);

    public IEnumerable<string> GetAssetNames() => _assetBundle?.Names ?? [];

    /// <summary>Lets go of the bundle. What was taken out of it stays alive.</summary>
    public void FreeResources() => _assetBundle = null;

    private async Task Download(Action<Exception> onError)
    {
        _download = new DownloadProgress();
        try
        {
            _assetBundle = await cache.Open(config.Url, config.Hash, config.Crc, config.Host, _download);
        }
        finally
        {
            _download = null;
        }

        Initialized = _assetBundle is not null;
        if (!Initialized)
        {
            onError(new IOException($"The bundle {Name} could not be downloaded (url:{config.Url})"));
        }
    }

    private sealed class DownloadProgress : IProgress<float>
    {
        public float Part { get; private set; }

        public void Report(float value) => Part = value;
    }
}
