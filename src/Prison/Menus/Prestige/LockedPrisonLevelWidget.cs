/*
 * Fills the card of a prison that hasn't been visited, on top of what the base class sets. SetData
 * runs again whenever PrestigeMenu refreshes, so it sets each mark both on and off, and the card
 * turns ready by itself once Levels unlocks the prison.
 */
using Gatehouse.Engine.Interface;
using Gatehouse.Engine.Scenes;
using Gatehouse.Prison.Data;
using Gatehouse.Prison.Levels;

namespace Gatehouse.Prison.Menus.Prestige;

/// <summary>A prison that the player has never seen: it is ready for him, or tells what it asks for.</summary>
public sealed class LockedPrisonLevelWidget : PrisonLevelWidget
{
    [Field]
    private readonly SceneObject _completedReformedCheck = null!;

    [Field]
    private readonly Label _requirementsLabel = null!;

    [Field]
    private readonly Label _requirementsPrisonLabel = null!;

    public override void SetData(PrisonLevelController level)
    {
        base.SetData(level);
        var (required, isReady) = (level.Model.StaticModel, Levels.IsUnlocked(level.Id));
        PrisonersLabel.Text = $"{required.TotalPrisonersRequired}";
        AlertIcon.Active = _completedReformedCheck.Active = MainButton.Interactable = isReady;
        // Both labels go together: a prison that is ready, or one that requires 0 prisoners from
        // another, hides them.
        _requirementsLabel.Object.Active = _requirementsPrisonLabel.Object.Active = !isReady && required.PrisonersRequired > 0;
        _requirementsLabel.Text = Texts.Format("UI_EVOLUTIONS_REQUIREMENTS", "UI", required.PrisonersRequired);
        _requirementsPrisonLabel.Text = PrisonLevelStaticModel.GetName(required.PrisonRequiredId, Texts);
    }
}
