using Autofac;
using Gatehouse.Engine.Interface;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Texts;
using Gatehouse.Engine.Wiring;

namespace Gatehouse.Framework.Startup.Screens;

/// <summary>Says or asks something above everything else, as the platform's own alerts do.</summary>
public sealed class NativeAlert : PlatformSheet
{
    private const string Sheet = "UI";

    [Field]
    private readonly Label _title = null!;

    [Field]
    private readonly Label _message = null!;

    [Field]
    private readonly Button _acceptButton = null!;

    [Field]
    private readonly Button _cancelButton = null!;

    [Inject]
    private readonly TextService _texts = null!;

    /// <returns>Whether the player wants to try again.</returns>
    public Task<bool> ShowDisconnectionAlert() => ShowAlert(
        Text("UI_DISCONNECTION_ALERT_TITLE"), Text("UI_DISCONNECTION_ALERT_MESSAGE"), Text("UI_DISCONNECTION_ALERT_RETRY_BUTTON"));

    /// <returns>Whether the player wants to leave.</returns>
    public Task<bool> ShowQuitAlert() => ShowAlert(
        Text("UI_QUIT_ALERT_TITLE"), Text("UI_QUIT_ALERT_MESSAGE"), Text("UI_QUIT_ALERT_POSITIVE_BUTTON"), Text("UI_QUIT_ALERT_NEGATIVE_BUTTON"));

    /// <summary>Without a text for it, the alert has no second button.</summary>
    public async Task<bool> ShowAlert(string title, string message, string acceptButton, string cancelButton = "")
    {
        // Two requests can lose their connection in the same moment. One question follows the other, unless the game begins anew.
        while (!LastAnswer.IsCompleted)
        {
            if (await LastAnswer is null)
            {
                return false;
            }
        }

        (_title.Text, _message.Text) = (title, message);
        Caption(_acceptButton).Text = acceptButton;
        Caption(_cancelButton).Text = cancelButton;
        _cancelButton.Object.Active = cancelButton.Length > 0;
        return await Ask();
    }

    protected override void InitializeInternal()
    {
        _acceptButton.Clicked += () => Answer(true);
        _cancelButton.Clicked += () => Answer(false);
    }

    private static Label Caption(Button button) => button.Object.GetBelow<Label>(includeInactive: true)!;

    private string Text(string key) => _texts.Get(key, Sheet);
}

/// <summary>Lets services ask for the alert on the same object.</summary>
public sealed class NativeAlertInstaller : Installer
{
    public override void Install(ContainerBuilder builder) => builder.Existing(Object.Get<NativeAlert>()!);
}
