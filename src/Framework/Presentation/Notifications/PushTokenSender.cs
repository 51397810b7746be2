/*
 * Sends the installation id and the device language to the game server after a login or on an
 * EventRequestToken. Both handlers lead to Send, which skips the call while another is running or
 * when the preferences show a success for the current version. The handlers do not wait for the
 * result, so the outcome shows only in the preferences.
 */
using Gatehouse.Engine.Files;
using Gatehouse.Engine.Waiting;
using Gatehouse.Engine.Wiring;
using Gatehouse.Framework.Backend.Accounts;
using Gatehouse.Framework.Backend.Client;
using Gatehouse.Framework.Foundation;
using Gatehouse.Framework.Foundation.Formatting;
using Gatehouse.Framework.Foundation.Messages;

namespace Gatehouse.Framework.Presentation.Notifications;

/// <summary>
/// Tells the game server where this device receives messages, once for each version of the game. No message ever comes here:
/// the address is this installation's id.
/// </summary>
public sealed class PushTokenSender(
    MessageBusController messages, Preferences preferences, WebCallJsonEngine server, GameSettings settings, Installation installation) : IInitializable, IDisposable
{
    private const string TokenKey = "last_token";
    private const string VersionKey = "last_token_version";

    private bool _isSending;

    public void Initialize()
    {
        messages.SubscribeToGlobalBus<LoginOkEvent>(OnLoginOk);
        messages.SubscribeToGlobalBus<EventRequestToken>(OnTokenRequested);
    }

    public void Dispose()
    {
        messages.UnSubscribeFromGlobalBus<LoginOkEvent>(OnLoginOk);
        messages.UnSubscribeFromGlobalBus<EventRequestToken>(OnTokenRequested);
    }

    private void OnLoginOk(LoginOkEvent login) => Send().Forget();

    private void OnTokenRequested(EventRequestToken request) => Send().Forget();

    private async Task Send()
    {
        // Both marks must hold: a stored token and the same version. After an update the version
        // differs, so the id is sent again even though a token is there.
        if (_isSending || (preferences.GetText(TokenKey).Length > 0 && preferences.GetFloat(VersionKey, -1) == settings.AppVersion))
        {
            return;
        }

        _isSending = true;
        try
        {
            var call = await server.Send(new CallUserUpdateToken { Language = LanguageUtil.GetDeviceLanguage(), Token = installation.Id }, server);
            if (call.IsOk)
            {
                preferences.Set(VersionKey, settings.AppVersion);
                preferences.Set(TokenKey, installation.Id);
            }
            else
            {
                // Without the token the check above fails, so the next login or request tries
                // again, even if the version still matches.
                preferences.Delete(TokenKey);
            }
        }
        finally
        {
            // Also reached when the call throws. Otherwise the flag would stay set and block every
            // later attempt.
            _isSending = false;
        }
    }
}
