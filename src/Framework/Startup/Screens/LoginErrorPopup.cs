/*
 * Turns an error code into two localized lines, a message and the code itself, which stay as they
 * are until SetData runs again.
 */
using Gatehouse.Engine.Interface;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Texts;
using Gatehouse.Engine.Wiring;
using Gatehouse.Framework.Foundation;

namespace Gatehouse.Framework.Startup.Screens;

/// <summary>Says why the game server did not let the player in.</summary>
public sealed class LoginErrorPopup : StartPopup
{
    private const string Sheet = "UI";

    [Field]
    private readonly Label _errorMessageLabel = null!;

    [Field]
    private readonly Label _errorCodeLabel = null!;

    [Inject]
    private readonly TextService _texts = null!;

    public void SetData(int errorCode)
    {
        // Only ProxyError has a message of its own; the formatted code tells the other errors
        // apart.
        _errorMessageLabel.Text = _texts.Get(errorCode == ErrorCodes.ProxyError ? "UI_PROXY_ERROR" : "UI_LOGIN_ERROR_MESSAGE", Sheet);
        _errorCodeLabel.Text = _texts.Format("UI_LOGIN_ERROR_FORMAT", Sheet, errorCode);
    }
}
