/*
 * Shows the details of the chosen piece and sells its next level. ZoneMenu hands over a piece with
 * SetData, which sets the fixed icon and texts and then calls Refresh for all that changes: stats,
 * buttons, price and warning. Clicks go to the Build of the piece held at that moment; the widget
 * doesn't redraw itself afterwards but waits for the next Refresh.
 */
using Gatehouse.Engine.Interface;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Texts;
using Gatehouse.Engine.Wiring;
using Gatehouse.Framework.Foundation.Messages;
using Gatehouse.Framework.Presentation.Assets;
using Gatehouse.Prison.Menus.StatLines;
using Gatehouse.Prison.Menus.Widgets;
using Gatehouse.Prison.World.Zones;

namespace Gatehouse.Prison.Menus.Zones;

/// <summary>Tells what a piece of a room gives, what its next level changes about that, and lets the player buy it.</summary>
public sealed class ZoneInfoWidget : Component
{
    [Field]
    private readonly Image _icon = null!;

    [Field]
    private readonly Label _nameLabel = null!;

    [Field]
    private readonly Label _descriptionLabel = null!;

    [Field]
    private readonly StatsDisplayerWidget _necesitiesStats = null!;

    [Field]
    private readonly StatsDisplayerWidget _resourcesStats = null!;

    [Field]
    private readonly AlertMessageWidget _alertMessageWidget = null!;

    [Field]
    private readonly BuyButton _buildButton = null!;

    [Field]
    private readonly BuyButton _upgradeButton = null!;

    /// <summary>Stands where the buttons were, once nothing is left to improve.</summary>
    [Field]
    private readonly SceneObject _highestLevelMark = null!;

    [Inject]
    private readonly TextService _texts = null!;

    [Inject]
    private readonly AssetManager _assets = null!;

    [Inject]
    private readonly ZoneStatsGenerator _stats = null!;

    [Inject]
    private readonly MessageBus _messages = null!;

    /// <summary>
    /// Null until the first SetData. It stays set when ZoneMenu lets go of its piece.
    /// </summary>
    private ZoneController? _zone;

    public void SetData(ZoneController zone)
    {
        _zone = zone;
        var kind = zone.Model.Template;
        _icon.Sprite = _assets.ProvideResourceByName<Sprite>(kind.Icon);
        _nameLabel.Text = _texts.Get(kind.NameKey, "ZONES");
        _descriptionLabel.Text = _texts.Get(kind.DescriptionKey, "ZONES");
        Refresh();
    }

    public void Refresh()
    {
        // ZoneMenu passes on changes of profits without checking for a piece, so a call before the
        // first SetData must do nothing.
        if (_zone is not { Build: var build } zone)
        {
            return;
        }

        _necesitiesStats.Setup(_stats.GenerateNecessitiesStats(zone));
        _resourcesStats.Setup(_stats.GenerateResourcesStats(zone));
        // Exactly one of the three shows: build for a piece not yet built, upgrade for a built
        // one, and the mark when no level is left.
        _buildButton.Object.Active = build.CanLevelUp && !zone.IsBuilt;
        _upgradeButton.Object.Active = build.CanLevelUp && zone.IsBuilt;
        _highestLevelMark.Active = !build.CanLevelUp;
        // Both buttons are kept up to date, the hidden one too, so a switch from building to
        // upgrading needs no extra step.
        foreach (var button in new[] { _buildButton, _upgradeButton })
        {
            button.SetPrice(build.Price);
            // Money plays no part in this condition, only a running build, energy and water.
            button.IsAllowed = build is { IsBuilding: false, HasEnoughEnergy: true, HasEnoughWater: true };
        }

        // One warning at a time: if both run short, water is named and energy only once there is
        // enough water. A piece at its highest level gets none.
        _alertMessageWidget.ShowMessage(
            !build.CanLevelUp ? null : !build.HasEnoughWater ? "UI_NOT_ENOUGH_WATER" : !build.HasEnoughEnergy ? "UI_NOT_ENOUGH_ENERGY" : null);
    }

    protected override void OnCreate()
    {
        _upgradeButton.Clicked += () => _zone!.Build.TryBuyLevel();
        _buildButton.Clicked += () =>
        {
            // Buying comes first, so that listeners to the message find its result in place. The
            // message goes out even if nothing was bought.
            _zone!.Build.TryBuyLevel();
            _messages.Notify(new ZoneBuildButtonClicked(_buildButton.Object.Name));
        };
    }
}
