using System.Security.Cryptography;
using Gatehouse.Engine.Files;

namespace Gatehouse.Framework.Backend.Accounts;

/// <summary>What a platform offers to those who ask for its player's account.</summary>
public interface IPlatformSignIn
{
    /// <summary>The account's id, or none when nobody is signed in.</summary>
    string? UserId { get; }

    void SignIn(Action<string> onSuccess, Action<string> onFailure);

    void SignOut();
}

/// <summary>A desktop has no accounts of this kind, so this installation stands for its player.</summary>
public sealed class DesktopSignIn(Preferences preferences) : IPlatformSignIn
{
    private const string IdKey = "PlatformUserId";
    private const string SignedInKey = "PlatformSignedIn";
    private const int IdBytes = 16;

    public string? UserId => preferences.GetFlag(SignedInKey) ? preferences.GetText(IdKey) : null;

    public void SignIn(Action<string> onSuccess, Action<string> onFailure)
    {
        if (!preferences.Has(IdKey))
        {
            preferences.Set(IdKey, "desktop" + RandomNumberGenerator.GetHexString(2 * IdBytes, lowercase: true));
        }

        preferences.Set(SignedInKey, true);
        onSuccess(preferences.GetText(IdKey));
    }

    public void SignOut() => preferences.Set(SignedInKey, false);
}
