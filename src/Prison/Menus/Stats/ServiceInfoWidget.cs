/*
 * Fills a row for one service room with its name, energy and water use and opening hours, the last
 * worked out from the schedule by kind of room. SetData keeps the room in _service, and a click on
 * the button shows that room through PrisonUISystem.
 */
using Gatehouse.Engine.Interface;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Texts;
using Gatehouse.Engine.Waiting;
using Gatehouse.Engine.Wiring;
using Gatehouse.Framework.Foundation;
using Gatehouse.Framework.Presentation.Assets;
using Gatehouse.Prison.Data;
using Gatehouse.Prison.World.Time;
using Gatehouse.Prison.World.Zones;

namespace Gatehouse.Prison.Menus.Stats;

/// <summary>A room that serves the prisoners: what it uses, and when it is open. The button leads there.</summary>
public sealed class ServiceInfoWidget : Component
{
    [Field]
    private readonly Image _icon = null!;

    [Field]
    private readonly Label _name = null!;

    [Field]
    private readonly Label _energyLabel = null!;

    [Field]
    private readonly Label _waterLabel = null!;

    [Field]
    private readonly Label _scheduleLabel = null!;

    [Field]
    private readonly Button _seeServiceButton = null!;

    [Inject]
    private readonly ColorLibrary _colors = null!;

    [Inject]
    private readonly AssetManager _assets = null!;

    [Inject]
    private readonly TextService _texts = null!;

    [Inject]
    private readonly ScheduleService _schedule = null!;

    [Inject]
    private readonly PrisonUISystem _ui = null!;

    private ZoneController _service = null!;

    /// <summary>
    /// Builds the text key from the enum name: Laundry gives UI_SERVICE_LAUNDRY.
    /// </summary>
    public static string NameKey(ZoneType kind) => $"UI_SERVICE_{kind.ToString().ToUpperInvariant()}";

    /// <param name="service">The room.</param>
    /// <param name="number">Tells it from others of its kind.</param>
    public void SetData(ZoneController service, int? number)
    {
        _service = service;
        _icon.Sprite = _assets.ProvideResourceByName<Sprite>(service.Model.Template.Icon);
        _icon.Color = _colors.GetAssociatedColor($"Icon_{service.ZoneType}");
        // Without a number the string ends in a space, which TrimEnd removes: null gives the bare
        // name, 2 gives the name followed by 2.
        _name.Text = $"{_texts.Get(NameKey(service.ZoneType), "UI")} {number}".TrimEnd();
        _energyLabel.Text = $"{service.Stats.TotalEnergyCost}";
        _waterLabel.Text = $"{service.Stats.TotalWaterCost}";
        _scheduleLabel.Text = GetOpeningHours(service.ZoneType);

        // A room without furniture opens nothing.
        _seeServiceButton.Object.Active = service.Hierarchy.Children.Count > 0;
    }

    /// <summary>
    /// The lambda reads _service at the click, so one subscription is enough even when SetData
    /// later gives the row another room.
    /// </summary>
    protected override void OnCreate() => _seeServiceButton.Clicked += () => _ui.ShowZone(_service).Forget();

    private string GetOpeningHours(ZoneType kind)
    {
        // Collects the times of the schedule entries for this kind of room, in the order the
        // schedule holds them; two times read as start - end / start - end.
        var hours = _schedule.ScheduleEntries.Values.Where(entry => entry.ZoneRelated == kind).SelectMany(static entry => entry.ScheduleTimes)
            .Select(static time => $"{UnifiedTime.ToReadable24HoursFormat(time.UnifiedTimeStarts)} - {UnifiedTime.ToReadable24HoursFormat(time.UnifiedTimeEnds)}");
        // Without entries or times the joined string is empty, and the 24 hour text stands in.
        return string.Join(" / ", hours) is { Length: > 0 } text ? text : _texts.Get("UI_ACTIVE_24H", "UI");
    }
}
