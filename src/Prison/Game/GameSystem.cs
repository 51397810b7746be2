/*
 * Runs the prison from start to end. Initialize prepares the systems but leaves play off, Resume
 * switches it on, and from then on Update gives each system its turn until Pause or Dispose.
 * IsPlaying governs all of this: without it nothing ticks and leaving the application saves
 * nothing. PlayedUntil in the save service goes along with it, being null outside a game and the
 * real time of the latest frame during one.
 */
using Gatehouse.Engine;
using Gatehouse.Engine.Logging;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Wiring;
using Gatehouse.Framework.Startup;
using Gatehouse.Framework.World.Walk;
using Gatehouse.Prison.Economy;
using Gatehouse.Prison.Levels;
using Gatehouse.Prison.Menus;
using Gatehouse.Prison.People;
using Gatehouse.Prison.People.Fights;
using Gatehouse.Prison.People.Prisoners;
using Gatehouse.Prison.People.Vehicles;
using Gatehouse.Prison.People.Workers;
using Gatehouse.Prison.People.Workers.Guards;
using Gatehouse.Prison.Saves;
using Gatehouse.Prison.Tutorials;
using Gatehouse.Prison.World.Doors;
using Gatehouse.Prison.World.Garbage;
using Gatehouse.Prison.World.Jobs;
using Gatehouse.Prison.World.Selection;
using Gatehouse.Prison.World.Supplies;
using Gatehouse.Prison.World.Time;
using Gatehouse.Prison.World.Zones;

namespace Gatehouse.Prison.Game;

/// <summary>Starts all systems of the prison, gives each its turn in every frame, and ends them.</summary>
public sealed class GameSystem : Component, IUpdated
{
    /// <summary>Whatever ends the game, no more than this is lost.</summary>
    private const float SecondsBetweenSaves = 60;

    [Inject]
    private readonly ApplicationLife _life = null!;

    [Inject]
    private readonly RestartManager _restartManager = null!;

    [Inject]
    private readonly SaveService _saves = null!;

    [Inject]
    private readonly TimeService _time = null!;

    [Inject]
    private readonly ScheduleService _schedule = null!;

    [Inject]
    private readonly JobsSystem _jobs = null!;

    [Inject]
    private readonly PrisonLevelsSystem _levels = null!;

    [Inject]
    private readonly UnitWalkSystem _walkSystem = null!;

    [Inject]
    private readonly PeopleSystem _people = null!;

    [Inject]
    private readonly PrisonersSystem _prisoners = null!;

    [Inject]
    private readonly WorkersSystem _workers = null!;

    [Inject]
    private readonly PatrolService _patrols = null!;

    [Inject]
    private readonly RiotService _riots = null!;

    [Inject]
    private readonly FightsSystem _fights = null!;

    [Inject]
    private readonly BusSystem _buses = null!;

    [Inject]
    private readonly AmbulanceService _ambulance = null!;

    [Inject]
    private readonly PoliceVanService _policeVan = null!;

    [Inject]
    private readonly FoodService _food = null!;

    [Inject]
    private readonly GarbageSystem _garbage = null!;

    [Inject]
    private readonly ZonesBuildIndicatorService _signs = null!;

    [Inject]
    private readonly ZoneBuildJobViews _sites = null!;

    [Inject]
    private readonly DoorsService _doors = null!;

    [Inject]
    private readonly ProfitsService _profits = null!;

    [Inject]
    private readonly BoosterSystem _boosters = null!;

    [Inject]
    private readonly SelectService _selection = null!;

    [Inject]
    private readonly PrisonUISystem _ui = null!;

    [Inject]
    private readonly PrisonHeader _header = null!;

    [Inject]
    private readonly PrisonMainMenu _mainMenu = null!;

    [Inject]
    private readonly ResourcesEffectsService _resourcesEffects = null!;

    [Inject]
    private readonly TutorialService _tutorials = null!;

    /// <summary>
    /// Counts played seconds only, as Update returns early during a pause. Saves made for other
    /// reasons don't set it back.
    /// </summary>
    private float _secondsSinceSave;

    /// <summary>
    /// Also read by PeopleEvents, which doesn't count people while it is false.
    /// </summary>
    public bool IsPlaying { get; private set; }

    /// <summary>
    /// Play is switched off before any system starts, so that what happens during loading is
    /// neither ticked nor counted one by one. Resume has to follow before anything moves.
    /// </summary>
    public void Initialize()
    {
        (IsPlaying, _saves.PlayedUntil) = (false, null);
        _levels.Initialize();
        _schedule.Initialize();
        _food.Initialize();
        _sites.Initialize();
        _selection.Initialize();
        _profits.Initialize();
        _people.Initialize();
    }

    public void Update(float seconds)
    {
        if (!IsPlaying)
        {
            return;
        }

        // Set before the systems tick, so that a save made by one of them in this frame carries
        // the present time. During a pause it keeps the time of the last frame.
        _saves.PlayedUntil = _time.RealTime;
        _jobs.Tick(seconds);
        _levels.Tick(seconds);
        // The clock gets no time while the player is learning, but the other systems still get the
        // full seconds, so people go on walking.
        _time.Tick(_tutorials.IsPlayerLearning ? 0 : seconds);
        _profits.Tick(seconds);
        _people.Tick(seconds);
        _patrols.Tick(seconds);
        // Boosters are ticked during tutorials too; only the appearance of a new one is held back.
        _boosters.Tick(seconds, canAppear: !_tutorials.IsAnyTutorialRunning && !_tutorials.IsPlayerLearning);
        _riots.Tick(seconds);
        _fights.Tick();
        _walkSystem.Tick(seconds);
        _ui.Tick(seconds);
        _tutorials.Tick();
        // Frames of half a second reach 60 on the 120th and save there. What goes beyond 60 is
        // dropped, so the next count begins at zero.
        if ((_secondsSinceSave += seconds) >= SecondsBetweenSaves)
        {
            _secondsSinceSave = 0;
            _saves.Save();
        }
    }

    /// <summary>
    /// Does nothing when the game already stands still, so it may be called repeatedly, as Dispose
    /// does. It doesn't save.
    /// </summary>
    public void Pause()
    {
        if (IsPlaying)
        {
            IsPlaying = false;
            Log.Info("#Game# Game paused.");
        }
    }

    /// <summary>
    /// A second call in a row changes nothing. The time is set at once, so that the length of the
    /// pause doesn't remain in PlayedUntil until the next frame.
    /// </summary>
    public void Resume()
    {
        if (!IsPlaying)
        {
            (IsPlaying, _saves.PlayedUntil) = (true, _time.RealTime);
            _header.Refresh();
            _mainMenu.Refresh();
            Log.Info("#Game# Game resumed.");
        }
    }

    public void Save()
    {
        // Comes before the writing, so that what it changes is still part of the save. The regular
        // save in Update goes without this step.
        _resourcesEffects.Arrive();
        _saves.Save();
    }

    /// <summary>
    /// Play stops first, so that Update can't tick a system that has been disposed of. Nothing is
    /// saved here, and after it leaving the application doesn't save either: progress that is to be
    /// kept must be saved before.
    /// </summary>
    public void Dispose()
    {
        Pause();
        _saves.PlayedUntil = null;
        _tutorials.Dispose();
        _levels.Dispose();
        _buses.Dispose();
        _ambulance.Dispose();
        _policeVan.Dispose();
        _workers.Dispose();
        _prisoners.Dispose();
        _selection.Dispose();
        _profits.Dispose();
        _people.Dispose();
        _fights.Dispose();
        _patrols.Dispose();
        _riots.Dispose();
        _boosters.Dispose();
        _garbage.Dispose();
        _doors.Dispose();
        _signs.Dispose();
        _sites.Dispose();
        _mainMenu.EndNews();
        Log.Info("#Prison# CLEANING DONE");
    }

    protected override void OnCreate()
    {
        _life.FocusChanged += OnFocusChanged;
        _life.PauseChanged += OnPauseChanged;
        // Quitting is handled like a loss of focus and saves, whereas a restart only pauses.
        _life.Quitting += OnGameLosesFocus;
        _restartManager.Restarting += Pause;
    }

    /// <summary>
    /// Takes back each subscription made in OnCreate, as the events would otherwise keep this
    /// component alive and go on calling it. A new one there needs its counterpart here.
    /// </summary>
    protected override void OnDestroy()
    {
        _life.FocusChanged -= OnFocusChanged;
        _life.PauseChanged -= OnPauseChanged;
        _life.Quitting -= OnGameLosesFocus;
        _restartManager.Restarting -= Pause;
    }

    private void OnFocusChanged(bool hasFocus)
    {
        if (!hasFocus)
        {
            OnGameLosesFocus();
        }
    }

    private void OnPauseChanged(bool isPaused)
    {
        if (isPaused)
        {
            OnGameLosesFocus();
        }
    }

    /// <summary>
    /// Losing focus, being paused and quitting all end here. One departure may raise several of
    /// them, and each then saves again as long as the game is being played.
    /// </summary>
    private void OnGameLosesFocus()
    {
        if (IsPlaying)
        {
            Save();
        }
    }
}
