/*
 * Listens for won prizes on the message bus and shows a view for each. A win clears the old views,
 * builds new ones from two templates and opens the menu if it is not visible yet; hiding clears
 * them again. The list of created views is the only record of what must be destroyed. The menu
 * also fills the chest and spin rows once, when it is initialized.
 */
using Gatehouse.Engine.Logging;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Tweens;
using Gatehouse.Engine.Wiring;
using Gatehouse.Examples.Town.Services;
using Gatehouse.Framework.Data.Prizes;
using Gatehouse.Framework.Foundation.Messages;
using Gatehouse.Framework.Presentation.Menus;

namespace Gatehouse.Examples.Town.Prizes;

/// <summary>Shows what the player has won. It opens by itself whenever he wins something.</summary>
public sealed class ExampleGachaMenu : Menu
{
    /// <summary>
    /// The menu slides between this height and 0, in opposite directions for showing and hiding.
    /// </summary>
    private const float HiddenY = -200;

    private readonly List<SceneObject> _created = [];

    [Field]
    private readonly SceneObject _iconsGrid = null!;

    [Field]
    private readonly SceneObject _characterPlaceHolder = null!;

    [Field]
    private readonly IconGachaView _iconGachaView = null!;

    [Field]
    private readonly CharacterGachaView _characterGachaView = null!;

    [Field]
    private readonly ServiceRowView _chestRow = null!;

    [Field]
    private readonly ServiceRowView _spinRow = null!;

    [Inject]
    private readonly ChestRow _chests = null!;

    [Inject]
    private readonly SpinRow _spins = null!;

    [Inject]
    private readonly SceneService _scenes = null!;

    [Inject]
    private readonly UISystem _uiSystem = null!;

    [Inject]
    private readonly MessageBusController _messageBus = null!;

    /// <summary>Adds a picture for each prize. They go when the menu does.</summary>
    public void AssociatePrizes(IEnumerable<GachaPrizesModel> prizes)
    {
        // Only adds, and leaves earlier views in place. OnPrizes therefore clears first; another
        // caller that wants a fresh display has to see to that too.
        foreach (var prize in prizes)
        {
            switch (prize.Type)
            {
                // Resources and items share the icon view and the grid, while characters have a
                // view and a place of their own.
                case GachaType.RESOURCES or GachaType.ITEMS:
                    Create(_iconGachaView, _iconsGrid, prize);
                    break;
                case GachaType.CHARACTERS:
                    Create(_characterGachaView, _characterPlaceHolder, prize);
                    break;
                default:
                    // An unknown kind is logged and skipped, so the other prizes of the same win
                    // still appear.
                    Log.Warning($"Nobody can show a prize of the kind \"{prize.TypeName}\"");
                    break;
            }
        }
    }

    protected override void InitializeInternal()
    {
        (_iconGachaView.Object.Active, _characterGachaView.Object.Active) = (false, false);
        _chestRow.Show(_chests);
        _spinRow.Show(_spins);
        // Subscribed at initialization and not at showing, because the message has to arrive while
        // the menu is hidden in order to open it. DisposeInternal must release the same handler.
        _messageBus.Subscribe<EventGachaCallSuccessful>(OnPrizes);
    }

    protected override void DisposeInternal() => _messageBus.UnSubscribe<EventGachaCallSuccessful>(OnPrizes);

    protected override Sequence ShowInternal() => UIAnimations.AppearVertical(CanvasGroup, HiddenY, 0);

    protected override Sequence HideInternal() => UIAnimations.DisappearVertical(CanvasGroup, 0, HiddenY);

    protected override void OnCloseButtonClickedInternal() => AskToClose();

    protected override void PostHide() => Clear();

    private void OnPrizes(EventGachaCallSuccessful won)
    {
        // The new win replaces the previous one, even if the menu is still open with it.
        Clear();
        AssociatePrizes(won.Prizes);
        // When the menu is already visible, exchanging the views is enough and it is not shown a
        // second time.
        if (!IsVisible)
        {
            _uiSystem.ShowMenu(this);
        }
    }

    private void Clear()
    {
        _created.ForEach(view => view.Destroy());
        // Emptied along with the destruction, so that the next Clear does not destroy the same
        // views twice.
        _created.Clear();
    }

    private void Create(GachaPrizeView template, SceneObject place, GachaPrizesModel prize)
    {
        var view = _scenes.Instantiate(template.Object, place);
        // The templates are switched off at initialization, so each copy has to be switched on.
        view.Active = true;
        // Looked up by the base type, so one method serves both the icon and the character view.
        view.Get<GachaPrizeView>()!.Setup(prize);
        _created.Add(view);
    }
}
