/*
 * The common part of a prison's card, which the locked and unlocked cards extend by overriding
 * SetData. OnCreate wires the buttons once, while SetData may run many times and may give the card
 * another prison. PrestigeMenu finds its cards by PrisonLevel, and receives the click on the main
 * button in GoTo.
 */
using Gatehouse.Engine.Interface;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Texts;
using Gatehouse.Engine.Wiring;
using Gatehouse.Framework.Presentation.Assets;
using Gatehouse.Prison.Levels;

namespace Gatehouse.Prison.Menus.Prestige;

/// <summary>The card of a prison, with a button that leads there and one for the points that it has earned.</summary>
public class PrisonLevelWidget : Component
{
    [Field]
    private readonly Label _prisonNameLabel = null!;

    [Field]
    private readonly Label _descriptionLabel = null!;

    [Field]
    private readonly Image _prisonIcon = null!;

    [Field]
    private readonly Button _infoButton = null!;

    [Inject]
    private readonly AssetManager _assets = null!;

    [Inject]
    private readonly PrestigeMenu _menu = null!;

    [Inject]
    private readonly PrisonersReformedContent _prisonersReformedContent = null!;

    public PrisonLevelController PrisonLevel { get; private set; } = null!;

    [Field]
    protected Label PrisonersLabel { get; private set; } = null!;

    [Field]
    protected SceneObject AlertIcon { get; private set; } = null!;

    [Field]
    protected Button MainButton { get; private set; } = null!;

    [Inject]
    protected TextService Texts { get; private set; } = null!;

    [Inject]
    protected PrisonLevelsSystem Levels { get; private set; } = null!;

    public virtual void SetData(PrisonLevelController level)
    {
        PrisonLevel = level;
        _prisonIcon.Sprite = _assets.ProvideResourceByName<Sprite>($"sprite_{level.Id.ToLowerInvariant()}");
        _prisonNameLabel.Text = level.Model.StaticModel.GetPrisonName(Texts);
        _descriptionLabel.Text = level.Model.StaticModel.GetPrisonDescription(Texts);

        // Tutorials point to the button by this name.
        MainButton.Object.Name = $"{level.Id}_GoToButton";
    }

    protected override void OnCreate()
    {
        // Both handlers read PrisonLevel when clicked, not when wired, so they follow whatever
        // SetData stored last.
        MainButton.Clicked += () => _menu.GoTo(PrisonLevel);
        _infoButton.Clicked += () => _prisonersReformedContent.Show(PrisonLevel);
    }
}
