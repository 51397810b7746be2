/*
 * Opens the store address from the game settings when the download button is clicked. The two
 * overrides attach and detach that click handler.
 */
using Gatehouse.Engine.Hosts;
using Gatehouse.Engine.Interface;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Wiring;
using Gatehouse.Framework.Foundation;

namespace Gatehouse.Framework.Startup;

/// <summary>Leads to the newest version, when the game server no longer knows this one.</summary>
public sealed class NewVersionPopup : StartPopup
{
    [Field]
    private readonly Button _downloadButton = null!;

    [Inject]
    private readonly GameSettings _gameSettings = null!;

    [Inject]
    private readonly ApplicationLife _life = null!;

    /// <summary>
    /// Only opens the address; the popup is not closed here.
    /// </summary>
    public void OnDownloadButtonClicked() => _life.OpenAddress(_gameSettings.UrlGooglePlay);

    protected override void SubscribeToEventsInternal() => _downloadButton.Clicked += OnDownloadButtonClicked;

    /// <summary>
    /// Names the same method as the subscription, since a different delegate, such as a new lambda,
    /// would remove nothing.
    /// </summary>
    protected override void UnSubscribeToEventsInternal() => _downloadButton.Clicked -= OnDownloadButtonClicked;
}
