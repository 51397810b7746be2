/*
 * Ties a checkbox to the platform account. A change of the checkbox starts SignIn or SignOff, and
 * RefreshSocialStatus then sets box and icon by whether _authentication has a user id, so a failed
 * or declined attempt puts the box back. A newly seen account is also linked to the player through
 * _accounts, and the game restarts once that has worked.
 */
using Gatehouse.Engine;
using Gatehouse.Engine.Interface;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Waiting;
using Gatehouse.Engine.Wiring;
using Gatehouse.Framework.Backend.Accounts;
using Gatehouse.Framework.Data.Models;
using Gatehouse.Framework.Startup;

namespace Gatehouse.Prison.Menus.Settings;

/// <summary>Signs the player in to the platform, so that his progress belongs to his account there, or off again.</summary>
public sealed class SaveProgressSettingsContent : Component
{
    [Field]
    private readonly Toggle _connectCheckbox = null!;

    [Field]
    private readonly Image _socialIcon = null!;

    [Field]
    private readonly Color _authenticatedColor = Color.White;

    [Field]
    private readonly Color _notAuthenticatedColor = Color.White;

    [Inject]
    private readonly AuthenticationSystem _authentication = null!;

    [Inject]
    private readonly CallUserController _accounts = null!;

    [Inject]
    private readonly UserModel _user = null!;

    [Inject]
    private readonly PrisonUISystem _ui = null!;

    [Inject]
    private readonly RestartManager _restartManager = null!;

    protected override void OnCreate() => _connectCheckbox.Changed += isOn => (isOn ? SignIn() : SignOff()).Forget();

    protected override void OnActivate() => RefreshSocialStatus();

    private async Task SignIn()
    {
        _authentication.Authenticate();
        RefreshSocialStatus();
        // No id means that the player is not signed in, so there is nothing to link. An id already
        // among his links needs no second call, message or restart.
        if (_authentication.UserId is not { } id || _user.SocialNetworkData.Values.Any(link => link.Id == id))
        {
            return;
        }

        var isLinked = await _accounts.Link(id, _ui);
        // The answer has three values: true for linked now, false for failed, null for an account
        // that was linked already. The popup is awaited, so the restart doesn't come before it.
        await _ui.ShowLabelPopup("UI_LABEL_POPUP_TITLE", isLinked switch
        {
            true => "UI_SETTINGS_SUCCESS_LINKED_MESSAGE",
            false => "UI_SETTINGS_FAIL_LINKED_MESSAGE",
            null => "UI_SETTINGS_ALREADY_LINKED_MESSAGE",
        });
        if (isLinked == true)
        {
            _restartManager.Restart();
        }
    }

    private async Task SignOff()
    {
        // Any answer but true, null included, leaves the player signed in, and the refresh below
        // ticks the box again.
        if (await _ui.ShowBinaryChoicePopup("UI_LOGOUT_ANDROID_TITLE", "UI_LOGOUT_ANDROID_DESCRIPTION") == true)
        {
            _authentication.SignOff();
        }

        RefreshSocialStatus();
    }

    private void RefreshSocialStatus()
    {
        var isSignedIn = _authentication.UserId is not null;
        _connectCheckbox.SetState(isSignedIn);
        _socialIcon.Color = isSignedIn ? _authenticatedColor : _notAuthenticatedColor;
    }
}
