using Gatehouse.Engine.Files;
using Gatehouse.Engine.Waiting;
using Gatehouse.Engine.Wiring;
using Gatehouse.Framework.Backend.Client;
using Gatehouse.Framework.Data.Models;
using Gatehouse.Framework.Foundation.Messages;
using Gatehouse.Framework.Foundation.Tasks;

namespace Gatehouse.Framework.Backend.Accounts;

/// <summary>
/// Signs the player in to the platform: at the first start, and later when that has worked before and no longer holds.
/// After the login the game's account is linked to the platform's.
/// </summary>
public sealed class TaskAuthenticate : GameTask
{
    private const string HasTriedKey = "HasTriedAuthentication";

    [Inject]
    private readonly AuthenticationSystem _authentication = null!;

    [Inject]
    private readonly UserModel _user = null!;

    [Inject]
    private readonly CallUserController _accounts = null!;

    [Inject]
    private readonly MessageBusController _messageBus = null!;

    [Inject]
    private readonly CoreServerSettings _serverSettings = null!;

    [Inject]
    private readonly Preferences _preferences = null!;

    private bool _isLinkDue;

    public override void DoStart()
    {
        if (!_serverSettings.AvoidSocialLinking && IsSignInDue())
        {
            _authentication.Authenticate();
            _isLinkDue = true;
        }

        Complete();
    }

    protected override void OnCreate() => _messageBus.Subscribe<LoginOkEvent>(OnLoginOk);

    protected override void OnDestroy() => _messageBus.UnSubscribe<LoginOkEvent>(OnLoginOk);

    private bool IsSignInDue()
    {
        if (_preferences.GetFlag(AuthenticationSystem.HasBeenAuthenticatedKey) && _authentication.UserId is null)
        {
            return true;
        }

        var isFirstTry = !_preferences.GetFlag(HasTriedKey);
        _preferences.Set(HasTriedKey, true);
        return isFirstTry;
    }

    private void OnLoginOk(LoginOkEvent login)
    {
        if (_isLinkDue && !_user.IsUserModelLinked && _authentication.UserId is { } id)
        {
            _accounts.Link(id, this).Forget();
        }

        _isLinkDue = false;
    }
}
