/*
 * Puts a prison level on show, with sliders for the hour and the furniture and a toggle for
 * building sites. OnStart finds the level, hooks up the controls, shows the first state and sends
 * in the managers, the residents and a bus. From then on Update moves the walkers, the zones and
 * the clock. Residents share the places in the level through _taken: Choose reserves one, and the
 * callback given to Live frees it. Without a level in the scene, the loops over it have nothing to
 * do and Choose finds no place.
 */
using Gatehouse.Engine.Drawing;
using Gatehouse.Engine.Drawing.Animation;
using Gatehouse.Engine.Interface;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Waiting;
using Gatehouse.Engine.Wiring;
using Gatehouse.Framework.Libraries.CameraBounds;
using Gatehouse.Framework.Libraries.Machines;
using Gatehouse.Framework.Libraries.Walk;
using Gatehouse.Prison.World.Doors;
using Gatehouse.Prison.Levels;
using Gatehouse.Prison.People.Workers.Guards;
using Gatehouse.Prison.World.Slots;
using Gatehouse.Prison.World.Zones;

namespace Gatehouse.Prison.Examples;

/// <summary>Shows a level by itself: built as far as one likes, at any hour, with people in it.</summary>
public sealed class LevelTour : Component, IUpdated
{
    /// <summary>
    /// Real seconds for an hour on show, so a whole day takes 24 * 15 = 360 seconds.
    /// </summary>
    private const float SecondsPerHour = 15f;
    private const int BestFurniture = 3;

    /// <summary>Who lives here: the folder of the look, how many, and where they go by day.</summary>
    private static readonly (string Kind, int Count, SlotType[] Types, string[] Clips)[] People =
    [
        ("PrisonerLow", 20, [SlotType.Use, SlotType.Prisoner], []),
        ("PrisonerMid", 12, [SlotType.Use, SlotType.Prisoner], []),
        ("PrisonerHigh", 4, [SlotType.Use, SlotType.Prisoner], []),
        ("Guard", 8, [SlotType.Guard], []),
        ("Chef", 5, [SlotType.Chef, SlotType.Work], ["cook", "serve"]),
        ("Janitor", 4, [SlotType.Garbage, SlotType.Work], ["sweep", "wash"]),
        ("Doctor", 2, [SlotType.Doctor], []),
        ("Builder", 5, [SlotType.Builder, SlotType.Idle], []),
    ];

    /// <summary>
    /// Places that are reserved, from the moment of choice and not of arrival, so that two
    /// residents never head for the same one.
    /// </summary>
    private readonly HashSet<SlotView> _taken = [];
    private SlotView[] _lookouts = [];
    /// <summary>
    /// Begins as day. ShowHour changes it only when the border between day and night is crossed.
    /// </summary>
    private bool _isNight;
    private PrisonLevelView? _prison;

    [Field]
    private float _hour = 10f;

    [Field]
    private int _level = BestFurniture;

    [Field]
    private readonly SceneObject _people = null!;

    [Field]
    private readonly SceneObject _resident = null!;

    /// <summary>Stands at every point of the patrol routes, where guards look around.</summary>
    [Field]
    private readonly SceneObject _lookout = null!;

    [Field]
    private readonly CameraBounds3d _camera = null!;

    [Field]
    private readonly Slider _hourSlider = null!;

    [Field]
    private readonly Label _hourLabel = null!;

    [Field]
    private readonly Slider _levelSlider = null!;

    [Field]
    private readonly Label _levelLabel = null!;

    [Field]
    private readonly Toggle _sites = null!;

    [Inject]
    private readonly SceneService _scenes = null!;

    [Inject]
    private readonly Templates _templates = null!;

    [Inject]
    private readonly Waits _waits = null!;

    [Inject]
    private readonly Daylight _daylight = null!;

    [Inject]
    private readonly UnitWalkSystem _walkSystem = null!;

    /// <summary>
    /// Looked up anew at each use, because other zone levels may bring other machines. Those that
    /// are updated by hand are left out.
    /// </summary>
    private Fsm[] Lamps => _prison?.Object.GetAllBelow<Fsm>().Where(machine => !machine.IsManualUpdate).ToArray() ?? [];

    public void Update(float seconds)
    {
        _walkSystem.Tick(seconds);
        foreach (var zone in _prison?.ZoneViews ?? [])
        {
            zone.Tick(seconds);
        }

        ShowHour(_hour + (seconds / SecondsPerHour));
    }

    /// <summary>
    /// The level comes first, since the steps after it read _prison. The lookouts must stand before
    /// anybody moves in, or guards would have no patrol points to choose from.
    /// </summary>
    protected override void OnStart()
    {
        _prison = _scenes.Find<PrisonLevelView>();
        _prison?.Initialize();
        _prison?.Bound(_camera);
        _lookouts = [.. _prison?.Object.GetAllBelow<PatrolRouteNodeView>().Select(Watch) ?? []];
        _hourSlider.Changed += part => ShowHour(part * 24f);
        // Rounds to a whole level, and ShowLevel then moves the slider there: 0.8 * 3 = 2.4
        // becomes level 2, and the slider goes to 2/3.
        _levelSlider.Changed += part => ShowLevel((int)MathF.Round(part * BestFurniture));
        _sites.Changed += _ => ShowZones();
        ShowLevel(_level);
        ShowHour(_hour);
        RunBus().Forget();
        foreach (var (id, place) in _prison?.ManagerSlots ?? [])
        {
            var manager = _scenes.Instantiate(_templates.Find($"Prison/Characters/Special/manager_{id}")!, place.Object);
            manager.Get<Animator>()?.Play(place.AnimationName);
        }

        foreach (var (kind, count, types, clips) in People)
        {
            for (var i = 0; i < count; i++)
            {
                // Deals out the looks in turn: with three of them, residents get 01, 02, 03, 01
                // and so on.
                var look = $"{kind}_{(i % CountLooks(kind)) + 1:00}";
                MoveIn($"Prison/People/{kind}/{look}").Live(_walkSystem, () => Choose(types, clips), place => _taken.Remove(place)).Forget();
            }
        }
    }

    /// <summary>
    /// Makes a patrol point a place that Choose can offer. The point's first animation wins; a
    /// point without one keeps that of the lookout.
    /// </summary>
    private SlotView Watch(PatrolRouteNodeView point)
    {
        var lookout = _scenes.Instantiate(_lookout, point.Object).Get<SlotView>()!;
        lookout.AnimationName = point.AnimationName.FirstOrDefault(lookout.AnimationName);
        return lookout;
    }

    /// <summary>A bus comes, waits, and goes, again and again.</summary>
    private async Task RunBus()
    {
        if (_prison?.Object.Find("VehicleDoors/prisoners") is not { } stop)
        {
            return;
        }

        var bus = _scenes.Instantiate(_templates.Find($"Prison/Vehicles/Vehicle_prisoners_{_prison.Object.Name.ToUpperInvariant()}")!, stop);
        var animator = bus.Get<Animator>()!;
        // One round takes 14 + 20 = 34 seconds, a little more than two hours on show.
        while (true)
        {
            animator.Play("Entry");
            await _waits.Seconds(14f, this);
            animator.SetTrigger("Exit");
            await _waits.Seconds(20f, this);
        }
    }

    /// <summary>
    /// Counts from 02 up to 03 and stops at the first gap, so a look 03 without 02 is not used.
    /// Look 01 is taken for granted.
    /// </summary>
    private int CountLooks(string kind)
    {
        var count = 1;
        while (count < 3 && _templates.Find($"Prison/People/{kind}/{kind}_{count + 1:00}") is not null)
        {
            count++;
        }

        return count;
    }

    private Resident MoveIn(string look)
    {
        var body = _scenes.Instantiate(_resident, _people);
        _scenes.Instantiate(_templates.Find(look)!, body);
        body.Active = true;
        body.WorldPosition = _prison?.ExitPoint?.WorldPosition ?? default;
        return body.Get<Resident>()!;
    }

    /// <summary>
    /// Picks a random free place and reserves it at once, or returns null if none fits. No clips
    /// means that any animation will do. The last condition compares two truths: at night those
    /// whose first type is Use, the prisoners, get only places to sleep, while by day, and for the
    /// staff at any hour, such places are left out. Nightfall drives nobody from his place; it
    /// counts at the next choice.
    /// </summary>
    private SlotView? Choose(SlotType[] types, string[] clips)
    {
        var free = _prison?.ZoneViews
            .Where(zone => zone.Object.ActiveInHierarchy)
            .SelectMany(zone => zone.Slots.OfType<SlotView>())
            .Concat(_lookouts)
            .Where(slot => types.Contains(slot.Type) && !_taken.Contains(slot)
                && (clips.Length == 0 || clips.Contains(slot.AnimationName))
                && (slot.AnimationName == "sleep") == (_isNight && types[0] == SlotType.Use))
            .ToArray() ?? [];
        if (free.Length == 0)
        {
            return null;
        }

        var place = free[Random.Shared.Next(free.Length)];
        _taken.Add(place);
        return place;
    }

    private void ShowHour(float hour)
    {
        // Wraps at midnight, so the slider's far end, 24, becomes 0. An hour of 19.5 reads 19:30.
        _hour = hour % 24f;
        _daylight.CyclePosition = _hour / 24f;
        _hourLabel.Text = $"{(int)_hour:00}:{(int)(_hour % 1f * 60f):00}";
        _hourSlider.Value = _hour / 24f;
        var isNight = _hour is < 6f or >= 19f;
        // Update comes here with every tick, but lamps and doors are told only when night begins,
        // at 19, or ends, at 6.
        if (_isNight != isNight)
        {
            _isNight = isNight;
            ShowNight();
        }
    }

    private void ShowLevel(int level)
    {
        _level = level;
        _levelSlider.Value = (float)level / BestFurniture;
        _levelLabel.Text = $"{level}";
        ShowZones();
    }

    /// <summary>
    /// With the toggle on, furniture is hidden, and so are its places, as Choose skips inactive
    /// zones. Sectors and cell modules stay at level 1 and the other zones become building sites.
    /// </summary>
    private void ShowZones()
    {
        var sites = 0;
        foreach (var zone in _prison?.ZoneViews ?? [])
        {
            if (zone is ZoneFurnitureView)
            {
                zone.ShowLevel(_level);
                zone.Object.Active = !_sites.IsOn;
            }
            else if (_sites.IsOn && zone is not (ZoneSectorView or ZoneCellsModuleView))
            {
                zone.ShowBuilding();
                // Spreads the sites over three stages in turn: 0, 0.5, 1, then 0 again.
                zone.ShowProgress(sites++ % 3 / 2f);
            }
            else
            {
                zone.ShowLevel(1);
            }
        }

        // The lamps begin anew here, so they must hear again whether it is night. ShowHour
        // wouldn't tell them, as the hour hasn't changed.
        foreach (var lamp in Lamps)
        {
            lamp.Initialize();
            lamp.Enable();
        }

        ShowNight();
    }

    private void ShowNight()
    {
        foreach (var lamp in Lamps)
        {
            lamp.SendEvent(_isNight ? "SCHEDULE_STARTED" : "SCHEDULE_FINISHED");
        }

        // Doors with a sensor are left alone; the others stand open by day and closed at night.
        foreach (var door in _prison?.Object.GetAllBelow<DoorView>().Where(door => door.Object.Get<DoorSensor>() is null) ?? [])
        {
            if (_isNight)
            {
                door.Close();
            }
            else
            {
                door.Open();
            }
        }
    }
}
