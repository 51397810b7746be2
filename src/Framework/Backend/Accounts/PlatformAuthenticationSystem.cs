using Gatehouse.Engine.Files;
using Gatehouse.Framework.Monetisation.Analytics;

namespace Gatehouse.Framework.Backend.Accounts;

/// <summary>Signs in through the platform, and remembers on this device that it has worked.</summary>
public abstract class PlatformAuthenticationSystem(IPlatformSignIn platform, Preferences preferences, IAnalyticsProvider analyticsProvider)
    : IAuthenticationSystem
{
    /// <summary>The preference that says whether the player has signed in before, and not off since.</summary>
    public const string HasBeenAuthenticatedKey = "HasBeenAuthenticated";

    public abstract string SocialNetworkName { get; }

    /// <summary>What reports call the platform's service.</summary>
    protected abstract string DisplayName { get; }

    protected IPlatformSignIn Platform => platform;

    public void Authenticate(Action<string>? onSucceed = null, Action<string>? onError = null) => platform.SignIn(
        id =>
        {
            preferences.Set(HasBeenAuthenticatedKey, true);
            Report("Success");
            onSucceed?.Invoke(id);
        },
        error =>
        {
            OnFailed();
            Report("Fail");
            onError?.Invoke(error);
        });

    public bool IsAuthenticated() => platform.UserId is not null;

    public string? GetUserId() => platform.UserId;

    public abstract void SignOff();

    protected virtual void OnFailed()
    {
    }

    protected void Forget() => preferences.Set(HasBeenAuthenticatedKey, false);

    private void Report(string outcome) =>
        analyticsProvider.SendEvent(new DesignEvent(outcome, null, ["Social", DisplayName, "Authentication"], 0));
}

public sealed class AndroidAuthenticationSystem(IPlatformSignIn platform, Preferences preferences, IAnalyticsProvider analyticsProvider)
    : PlatformAuthenticationSystem(platform, preferences, analyticsProvider)
{
    public override string SocialNetworkName => "GooglePlay";

    protected override string DisplayName => "Game Services";

    public override void SignOff()
    {
        Platform.SignOut();
        Forget();
    }

    protected override void OnFailed() => Forget();
}

public sealed class IOsAuthenticationSystem(IPlatformSignIn platform, Preferences preferences, IAnalyticsProvider analyticsProvider)
    : PlatformAuthenticationSystem(platform, preferences, analyticsProvider)
{
    public override string SocialNetworkName => "GameCenter";

    protected override string DisplayName => "Game Center";

    /// <summary>The player signs off in the system's own settings.</summary>
    public override void SignOff()
    {
    }
}
