using Gatehouse.Engine;
using Gatehouse.Engine.Interface;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Wiring;
using Gatehouse.Framework.Foundation;

namespace Gatehouse.Framework.Startup.Screens;

/// <summary>Leads to the newest version, when the game server no longer knows this one. Where there is no page for it, the game ends.</summary>
public sealed class NewVersionPopup : StartPopup
{
    [Field]
    private readonly Button _downloadButton = null!;

    [Field]
    private readonly TextLocalize _caption = null!;

    [Inject]
    private readonly GameSettings _gameSettings = null!;

    [Inject]
    private readonly ApplicationLife _life = null!;

    private bool HasPage => _gameSettings.UrlGooglePlay.Length > 0;

    public void OnDownloadButtonClicked()
    {
        if (HasPage)
        {
            _life.OpenAddress(_gameSettings.UrlGooglePlay);
        }
        else
        {
            _life.Quit();
        }
    }

    protected override void PreShow()
    {
        if (!HasPage)
        {
            _caption.Localize("UI_CAP_QUIT");
        }
    }

    protected override void SubscribeToEventsInternal() => _downloadButton.Clicked += OnDownloadButtonClicked;

    protected override void UnSubscribeToEventsInternal() => _downloadButton.Clicked -= OnDownloadButtonClicked;
}
