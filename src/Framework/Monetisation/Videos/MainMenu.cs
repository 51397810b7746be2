using Gatehouse.Engine.Interface;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Waiting;
using Gatehouse.Engine.Wiring;
using Gatehouse.Framework.Presentation.Menus;

namespace Gatehouse.Framework.Monetisation.Videos;

/// <summary>What a game's main menu can begin with: a button for a video, and one for what is on sale.</summary>
public abstract class MainMenu : Menu
{
    private const string VideoPlace = "MAIN_MENU";

    [Field]
    private readonly Button? _videoAdsButton = null;

    [Field]
    private readonly Button? _salesButton = null;

    [Inject]
    private readonly VideoAdSystem _videoAdSystem = null!;

    protected override void InitializeInternal()
    {
        _videoAdsButton?.Clicked += OnVideoAdsButtonClicked;
        _salesButton?.Clicked += OnSalesButtonClicked;
    }

    protected virtual void OnVideoAdsButtonClicked() => _videoAdSystem.ShowVideo(VideoPlace, this).Forget();

    protected virtual void OnSalesButtonClicked()
    {
    }
}
