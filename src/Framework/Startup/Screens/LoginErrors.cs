/*
 * Listens on the message bus from creation to destruction and switches two popups: a
 * LoginErrorEvent shows one of them, a LoadingStartEvent hides both.
 */
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Wiring;
using Gatehouse.Framework.Backend.Accounts;
using Gatehouse.Framework.Foundation;
using Gatehouse.Framework.Foundation.Messages;
using Gatehouse.Framework.Foundation.Tasks;

namespace Gatehouse.Framework.Startup.Screens;

/// <summary>Tells the player why the game server does not let him in.</summary>
public sealed class LoginErrors : Component
{
    [Field]
    private readonly NewVersionPopup _newVersionPopup = null!;

    [Field]
    private readonly LoginErrorPopup _errorPopup = null!;

    [Inject]
    private readonly MessageBusController _messageBus = null!;

    protected override void OnCreate()
    {
        // Both popups are initialized and hidden before the subscriptions, so that no event
        // reaches one that isn't set up.
        _newVersionPopup.Initialize();
        _errorPopup.Initialize();
        HidePopups(default);
        _messageBus.Subscribe<LoadingStartEvent>(HidePopups);
        _messageBus.Subscribe<LoginErrorEvent>(OnLoginError);
    }

    protected override void OnDestroy()
    {
        _messageBus.UnSubscribe<LoadingStartEvent>(HidePopups);
        _messageBus.UnSubscribe<LoginErrorEvent>(OnLoginError);
    }

    // What was wrong before no longer counts when the game starts anew.
    private void HidePopups(LoadingStartEvent start)
    {
        _newVersionPopup.HideInstantly();
        _errorPopup.HideInstantly();
    }

    private void OnLoginError(LoginErrorEvent error)
    {
        StartPopup popup = error.ErrorCode == ErrorCodes.ClientVersionRequireUpdate ? _newVersionPopup : _errorPopup;
        // Filled before Show, so that the popup doesn't appear with the code of an earlier error.
        // With ClientVersionRequireUpdate it is filled as well, though the other popup is the one
        // to show.
        _errorPopup.SetData(error.ErrorCode);
        popup.Show();
        popup.GainFocus();
    }
}
