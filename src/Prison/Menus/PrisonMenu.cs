using Gatehouse.Engine.Interface;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Tweens;
using Gatehouse.Engine.Wiring;
using Gatehouse.Framework.Presentation.Menus;

namespace Gatehouse.Prison.Menus;

/// <summary>A menu or popup of the prison: its panel slides up from below while it fades in, and leaves the same way.</summary>
public class PrisonMenu : Menu
{
    private const float HiddenY = -500;

    [Field]
    private readonly AlphaGroup _panel = null!;

    /// <summary>The dimmed prison around the panel.</summary>
    [Field]
    private readonly Button _shade = null!;

    private float _restY;

    /// <summary>The player sees his money and gems above the menu, and nothing else of the main screen.</summary>
    [Field]
    public bool ShowsMoney { get; private set; }

    /// <summary>A click beside the panel closes the menu. Off where that would answer a question.</summary>
    [Field]
    public bool ClosesBeside { get; private set; } = true;

    [Inject]
    protected PrisonUISystem Ui { get; private set; } = null!;

    /// <summary>Where a menu with several pages begins; none is the first one.</summary>
    protected string? Page { get; private set; }

    /// <summary>Opens the menu above all others.</summary>
    public virtual void ShowMenu(string? page = null)
    {
        Page = page;
        Ui.ShowMenu(this);
    }

    public void HideMenu() => Ui.HideMenu(this);

    protected override void InitializeInternal()
    {
        _restY = _panel.Rectangle.AnchoredPosition.Y;
        _shade.Interactable = ClosesBeside;
        _shade.Clicked += OnCloseButtonClicked;
    }

    protected override Sequence ShowInternal() =>
        new Sequence().Append(base.ShowInternal()).Join(UIAnimations.AppearVertical(_panel, HiddenY, _restY));

    protected override Sequence HideInternal() =>
        new Sequence().Append(base.HideInternal()).Join(UIAnimations.DisappearVertical(_panel, _restY, HiddenY))

            // Rows are put on it before the menu comes again, and begin their life only there.
            .Call(() => _panel.Object.Active = true);

    protected override void OnBackButtonClickedInternal()
    {
        if (CloseButton is not null)
        {
            CloseButton.Click();
        }
        else
        {
            OnCloseButtonClicked();
        }
    }

    protected override void OnCloseButtonClickedInternal() => AskToClose();
}
