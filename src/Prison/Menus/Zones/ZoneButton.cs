/*
 * Draws the tab of one zone piece: icon, level, ground colour and a mark when the next level is
 * within reach. ZoneChildrenWidget binds it with SetData and finds it again by its Zone; later
 * calls to Refresh read the state of the zone and the player's money afresh. Once selected, the
 * tab tells the message bus its name.
 */
using Gatehouse.Engine;
using Gatehouse.Engine.Interface;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Tweens;
using Gatehouse.Engine.Wiring;
using Gatehouse.Framework.Foundation.Formatting;
using Gatehouse.Framework.Foundation.Messages;
using Gatehouse.Framework.Presentation.Assets;
using Gatehouse.Framework.Presentation.Buttons;
using Gatehouse.Prison.Money;
using Gatehouse.Prison.World.Zones;

namespace Gatehouse.Prison.Menus.Zones;

/// <summary>The tab of one piece of a room, with a mark while its next level can be paid.</summary>
public sealed class ZoneButton : TabButton
{
    /// <summary>Tutorials point at tabs by their names.</summary>
    private const string NameEnding = "_ZoneButton";

    [Field]
    private readonly Image _ground = null!;

    [Field]
    private readonly Color _builtColor = Color.White;

    [Field]
    private readonly Color _notBuiltColor = Color.White;

    [Field]
    private readonly Image _icon = null!;

    [Field]
    private readonly Label _levelLabel = null!;

    [Field]
    private readonly SceneObject _buildIndicator = null!;

    [Field]
    private readonly SceneObject _upgradableIndicator = null!;

    [Inject]
    private readonly AssetManager _assets = null!;

    [Inject]
    private readonly CurrencyService _currency = null!;

    [Inject]
    private readonly MessageBus _messages = null!;

    /// <summary>
    /// Null until SetData has run, and Refresh relies on it.
    /// </summary>
    public ZoneController Zone { get; private set; } = null!;

    public void SetData(ZoneController zone)
    {
        Zone = zone;
        Object.Name = zone.Model.Template.Id + NameEnding;
        _icon.Sprite = _assets.ProvideResourceByName<Sprite>(zone.Model.Template.Icon);
        Refresh();
    }

    public void Refresh()
    {
        var (isBuilt, build) = (Zone.IsBuilt, Zone.Build);
        // Three things must hold: a further level exists, no building is under way, and the money
        // covers the price. Energy and water are not asked about here.
        var canLevelUp = build is { CanLevelUp: true, IsBuilding: false } && _currency.CanAffordMoneyPrice(build.Price);
        _ground.Color = isBuilt ? _builtColor : _notBuiltColor;
        _levelLabel.Text = isBuilt ? Zone.Model.Level.ToCommaSeparated() : "";
        // The two marks share one condition and differ by isBuilt, so at most one is on: this one
        // for a higher level, the other for a first one.
        _upgradableIndicator.Active = canLevelUp && isBuilt;
        _buildIndicator.Active = canLevelUp && !isBuilt;
    }

    /// <summary>
    /// The message is added to the end of the base sequence, so listeners hear of the tab after its
    /// change of look, by the name that SetData gave it.
    /// </summary>
    protected override Sequence ShowSelected() => base.ShowSelected().Call(() => _messages.Notify(new ZoneButtonSelected(Object.Name)));
}
