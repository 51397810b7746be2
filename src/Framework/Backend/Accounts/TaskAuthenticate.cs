using Gatehouse.Engine.Files;
using Gatehouse.Engine.Wiring;
using Gatehouse.Framework.Backend.Client;
using Gatehouse.Framework.Backend.Commands;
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
    private readonly IAuthenticationSystem _authenticateSystem = null!;

    [Inject]
    private readonly UserModel _userModel = null!;

    [Inject]
    private readonly CallFactory _callFactory = null!;

    [Inject]
    private readonly IMessageBusGlobalSubscriber _messageBus = null!;

    [Inject]
    private readonly CoreServerSettings _serverSettings = null!;

    [Inject]
    private readonly Preferences _preferences = null!;

    public override void DoStart()
    {
        if (_serverSettings.AvoidSocialLinking || !IsSignInDue())
        {
            Complete();
            return;
        }

        _authenticateSystem.Authenticate(
            _ =>
            {
                _messageBus.Subscribe<LoginOkEvent>(OnLoginOk);
                Complete();
            },
            _ => Complete());
    }

    protected override void OnDestroy() => _messageBus.UnSubscribe<LoginOkEvent>(OnLoginOk);

    private bool IsSignInDue()
    {
        if (_preferences.GetFlag(PlatformAuthenticationSystem.HasBeenAuthenticatedKey) && !_authenticateSystem.IsAuthenticated())
        {
            return true;
        }

        var isFirstTry = !_preferences.GetFlag(HasTriedKey);
        _preferences.Set(HasTriedKey, true);
        return isFirstTry;
    }

    private void OnLoginOk(LoginOkEvent login)
    {
        _messageBus.UnSubscribe<LoginOkEvent>(OnLoginOk);
        if (!_userModel.IsUserModelLinked && _authenticateSystem.GetUserId() is { } id && _callFactory.Create<CallCheckLink>() is { } check)
        {
            check.Id = id;
            check.Call(null, _ => Link(check.ErrorCode, id));
        }
    }

    private void Link(int errorCode, string id)
    {
        if (errorCode == ErrorCodes.SocialNetworkLinkDoesNotExist && _callFactory.Create<CallUpdateLink>() is { } link)
        {
            link.IdUser = _userModel.IdUser;
            link.Id = id;
            link.SocialNetwork = _authenticateSystem.SocialNetworkName;
            link.Call();
        }
    }
}
