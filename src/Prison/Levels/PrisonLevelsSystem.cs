using Gatehouse.Engine.Logging;
using Gatehouse.Engine.Scenes;
using Gatehouse.Framework.Foundation.Messages;
using Gatehouse.Framework.Startup;
using Gatehouse.Framework.Startup.Screens;
using Gatehouse.Prison.Data;
using Gatehouse.Prison.World.Zones;

namespace Gatehouse.Prison.Levels;

/// <summary>Knows all prisons of the chain, and holds the one that is loaded.</summary>
public sealed class PrisonLevelsSystem(
    PrisonGameStaticModel gameData,
    PrisonersSettings prisonersSettings,
    ZonesSystem zones,
    PrisonLevelsCameraService camera,
    Kernel kernel,
    LoadingScreen travelScreen,
    SceneService scenes,
    Scene prisonScene,
    MessageBus messages)
{
    public const string DefaultLevelId = "PRISON_00";

    private const int PrisonSceneId = 1;

    private readonly OrderedDictionary<string, PrisonLevelController> _prisonLevels = [];
    private readonly List<string> _visitedPrisons = [];
    private bool _isLoading;

    /// <summary>A prison stands in the world, with its zones. Nothing is restored in it yet.</summary>
    public event Action<PrisonLevelController>? SceneLoaded;

    public IReadOnlyCollection<PrisonLevelController> PrisonLevels => _prisonLevels.Values;

    /// <summary>In the order of the first visit.</summary>
    public IReadOnlyList<string> VisitedPrisons => _visitedPrisons;

    /// <summary>The prison that the player is in, or was in when he last played.</summary>
    public string CurrentPrisonLevelId { get; set; } = "";

    /// <summary>The prison that the player last travelled to.</summary>
    public string PrisonLevelIdToLoad { get; private set; } = "";

    /// <summary>The prison to open next.</summary>
    public string NextPrisonLevelId =>
        _prisonLevels.ContainsKey(PrisonLevelIdToLoad) ? PrisonLevelIdToLoad
        : _prisonLevels.ContainsKey(CurrentPrisonLevelId) ? CurrentPrisonLevelId
        : DefaultLevelId;

    public PrisonLevelController? LoadedPrisonLevel { get; private set; }

    public void Initialize()
    {
        travelScreen.Initialize();
        camera.Initialize();
        foreach (var (id, level) in gameData.PrisonLevels)
        {
            _prisonLevels[id] = new PrisonLevelController(new PrisonLevelModel(level), prisonersSettings);
        }

        MarkAsVisited(DefaultLevelId);
    }

    /// <summary>The loaded prison stands until the next one takes its place.</summary>
    public void Dispose()
    {
        camera.Dispose();
        _prisonLevels.Clear();
    }

    public void Tick(float deltaTime)
    {
        zones.Tick(deltaTime);
        camera.Tick(deltaTime);
    }

    public PrisonLevelController? Find(string id) => _prisonLevels.GetValueOrDefault(id);

    public void MarkAsVisited(string id)
    {
        if (!HasBeenVisited(id))
        {
            _visitedPrisons.Add(id);
        }
    }

    public bool HasBeenVisited(string id) => _visitedPrisons.Contains(id);

    public bool IsUnlocked(string id)
    {
        if (Find(id)?.Model.StaticModel is not { } level)
        {
            return false;
        }

        return HasBeenVisited(id)
            || (CalculateTotalProgressPoints() >= level.TotalPrisonersRequired
                && (Find(level.PrisonRequiredId) is not { } required || required.CalculateTotalProgressPoints() >= level.PrisonersRequired));
    }

    public uint CalculateTotalProgressPoints() =>
        _prisonLevels.Values.Aggregate(0u, static (points, level) => points + level.CalculateTotalProgressPoints());

    public uint CalculateTotalProgressPointByType(Danger danger) =>
        _prisonLevels.Values.Aggregate(0u, (points, level) => points + level.CalculateProgressPoints(danger));

    /// <summary>Travels to another prison: the game is saved, and its scene entered anew behind a picture of the target.</summary>
    public void EnterPrison(string id)
    {
        if (Find(id) is { } target)
        {
            PrisonLevelIdToLoad = id;
            messages.Notify(new PrisonLevelTravelStartedEvent(target, LoadedPrisonLevel));
            kernel.EnterScene(PrisonSceneId, travelScreen);
        }
    }

    /// <summary>Puts a prison into the world, in place of the one that stands there.</summary>
    public async Task LoadPrisonScene(string id)
    {
        if (_isLoading || Find(id) is not { } level || level == LoadedPrisonLevel)
        {
            return;
        }

        _isLoading = true;
        try
        {
            Unload();
            var scene = await scenes.LoadAsync(level.Model.StaticModel.SceneName, scenes.ContainerOf(prisonScene), prisonScene, travelScreen);
            var view = scene.Roots[0].Get<PrisonLevelView>() ?? throw new DataFileException($"Scene {scene.Name}: its first object needs a PrisonLevelView");
            view.Initialize();
            (level.View, LoadedPrisonLevel, CurrentPrisonLevelId) = (view, level, id);
            foreach (var zone in view.ZoneViews)
            {
                zones.Create(zone);
            }

            zones.LinkHierarchy();
            camera.SetupForPrison(view);
            Log.Info($"#Prison# {id} is loaded");
            SceneLoaded?.Invoke(level);
            MarkAsVisited(id);
        }
        finally
        {
            _isLoading = false;
        }
    }

    private void Unload()
    {
        zones.Dispose();
        if (LoadedPrisonLevel?.View is { } view)
        {
            view.Dispose();
            scenes.Unload(view.Object.Scene!);
            LoadedPrisonLevel.View = null;
        }

        LoadedPrisonLevel = null;
    }
}
