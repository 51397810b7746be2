/*
 * Holds three tasks that start analytics, each doing its work in DoStart and ending with Complete.
 * The first initializes the provider and resumes it after each pause, the second says who plays
 * and reports his resources once a day, and the third writes the installation's entries for the
 * cloud service. The last two both identify the player by the id of the installation.
 */
using Gatehouse.Engine;
using Gatehouse.Engine.Wiring;
using Gatehouse.Framework.Analytics.Services;
using Gatehouse.Framework.Data.Models;
using Gatehouse.Framework.Foundation;
using Gatehouse.Framework.Foundation.Tasks;

namespace Gatehouse.Framework.Analytics;

/// <summary>Starts the services that count, once, and tells them whenever the player comes back.</summary>
public sealed class TaskInitAnalytics : GameTask
{
    [Inject]
    private readonly IAnalyticsProvider _analyticsController = null!;

    [Inject]
    private readonly ApplicationLife _life = null!;

    public override void DoStart()
    {
        // Set before Initialize, so it holds even if that throws.
        DontRunAgain = true;
        _analyticsController.Initialize();
        Complete();
    }

    /// <summary>
    /// Lasts from creation to destruction, not just while DoStart runs, because pauses come at any
    /// time later. OnDestroy must undo it, or the event would keep calling a destroyed task.
    /// </summary>
    protected override void OnCreate() => _life.PauseChanged += OnPauseChanged;

    protected override void OnDestroy() => _life.PauseChanged -= OnPauseChanged;

    private void OnPauseChanged(bool isPaused)
    {
        // The event comes for both the start and the end of a pause; only the end matters here.
        if (!isPaused)
        {
            _analyticsController.Resume();
        }
    }
}

/// <summary>Says who plays and, once a day, what he owns.</summary>
public sealed class TaskTrackAppLaunch : GameTask
{
    [Inject]
    private readonly IAnalyticsProvider _analyticsController = null!;

    [Inject]
    private readonly AttributionAnalyticsProvider _attributionAnalytics = null!;

    [Inject]
    private readonly GameStaticModel _gameData = null!;

    [Inject]
    private readonly UserModel _user = null!;

    [Inject]
    private readonly UserController _userController = null!;

    [Inject]
    private readonly Installation _installation = null!;

    public override void DoStart()
    {
        // The id of his account would let the service log in as him.
        _analyticsController.SetUserId(_installation.Id);
        if (_user.IsfirstSessionOfDay)
        {
            // Takes each resource in the game data, also those of which the player has none, and
            // turns its amount into text: 120 becomes "120".
            var resources = _gameData.Resources.Keys.ToDictionary(id => id, id => $"{_userController.GetResourceAmount(id)}");
            _attributionAnalytics.SendEvent(new DesignEvent("SESSION", resources, Value: 0));
        }

        Complete();
    }
}

/// <summary>Introduces this installation to the cloud service.</summary>
public sealed class TaskInitCloudAnalytics : GameTask
{
    /// <summary>
    /// Goes with each entry below, so that they are all written for the same service.
    /// </summary>
    private const string Service = "cloud";

    [Inject]
    private readonly AnalyticsFile _services = null!;

    [Inject]
    private readonly Installation _installation = null!;

    public override void DoStart()
    {
        _services.Write(Service, "setUserProperty", new { signUpMethod = "Google" });
        // Written before "login", so that the entry for the login follows the id it belongs to.
        _services.Write(Service, "setUserId", new { userId = _installation.Id });
        _services.Write(Service, "login");
        Complete();
    }
}
