using System.Security.Cryptography;
using Gatehouse.Engine.Files;
using Gatehouse.Framework.Analytics;

namespace Gatehouse.Framework.Backend.Accounts;

/// <summary>The player's account with the platform. A desktop has none of this kind, so this installation stands for its player.</summary>
public sealed class AuthenticationSystem(Preferences preferences, IAnalyticsProvider analyticsProvider)
{
    /// <summary>The name by which the game server knows the platform.</summary>
    public const string SocialNetworkName = "GooglePlay";

    /// <summary>The preference that says whether the player has signed in before, and not off since.</summary>
    public const string HasBeenAuthenticatedKey = "HasBeenAuthenticated";

    private const string IdKey = "PlatformUserId";
    private const string SignedInKey = "PlatformSignedIn";
    private const int IdBytes = 16;

    /// <summary>The account's id, or none when nobody is signed in.</summary>
    public string? UserId => preferences.GetFlag(SignedInKey) ? preferences.GetText(IdKey) : null;

    /// <summary>Signs the player in.</summary>
    public void Authenticate()
    {
        if (!preferences.Has(IdKey))
        {
            preferences.Set(IdKey, "desktop" + RandomNumberGenerator.GetHexString(2 * IdBytes, lowercase: true));
        }

        Remember(isSignedIn: true);
        analyticsProvider.SendEvent(new DesignEvent("Success", null, ["Social", "Game Services", "Authentication"], 0));
    }

    public void SignOff() => Remember(isSignedIn: false);

    private void Remember(bool isSignedIn)
    {
        preferences.Set(SignedInKey, isSignedIn);
        preferences.Set(HasBeenAuthenticatedKey, isSignedIn);
    }
}
