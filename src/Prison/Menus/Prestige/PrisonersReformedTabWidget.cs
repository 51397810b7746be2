/*
 * Shows the points that it is given for one danger, beside the ProgressPoints that the settings
 * hold for that danger, so that 5 reads "X5".
 */
using Gatehouse.Engine.Interface;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Wiring;
using Gatehouse.Framework.Foundation.Formatting;
using Gatehouse.Prison.Levels;
using Gatehouse.Prison.World.Zones;

namespace Gatehouse.Prison.Menus.Prestige;

/// <summary>The points for everyone of one danger, and how many each of them counts.</summary>
public sealed class PrisonersReformedTabWidget : Component
{
    [Field]
    private readonly Label _prisonersLabel = null!;

    [Field]
    private readonly Label _bonusLabel = null!;

    [Inject]
    private readonly PrisonersSettings _settings = null!;

    /// <summary>
    /// Not set by SetData: PrisonersReformedContent reads it first, to choose which points to pass
    /// in.
    /// </summary>
    [Field]
    public Danger Danger { get; private set; }

    public void SetData(uint points)
    {
        _prisonersLabel.Text = points.ToCommaSeparated();
        _bonusLabel.Text = $"X{_settings.Of(Danger).ProgressPoints}";
    }
}
