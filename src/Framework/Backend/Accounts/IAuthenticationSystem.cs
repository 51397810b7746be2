namespace Gatehouse.Framework.Backend.Accounts;

/// <summary>The player's account with the platform that the game runs on.</summary>
public interface IAuthenticationSystem
{
    /// <summary>The name by which the game server knows the platform.</summary>
    string SocialNetworkName { get; }

    /// <summary>Asks the player to sign in. One of the actions follows: with the account's id, or with what went wrong.</summary>
    void Authenticate(Action<string>? onSucceed = null, Action<string>? onError = null);

    bool IsAuthenticated();

    /// <returns>None when nobody is signed in.</returns>
    string? GetUserId();

    void SignOff();
}
