using Gatehouse.Engine.Files;

namespace Gatehouse.Framework.Backend.Accounts;

/// <summary>Stands in where there is no platform: nobody can sign in, unless it is told to let them.</summary>
public sealed class EditorAuthenticationSystem(Preferences preferences) : IAuthenticationSystem
{
    private const string ForcedUserId = "forcedSocialUserId000001";

    private bool _authenticated;

    public bool ForceEditorSocial { get; init; }

    public string SocialNetworkName => "Editor";

    public void Authenticate(Action<string>? onSucceed = null, Action<string>? onError = null)
    {
        _authenticated = ForceEditorSocial;
        if (_authenticated)
        {
            preferences.Set(PlatformAuthenticationSystem.HasBeenAuthenticatedKey, true);
            onSucceed?.Invoke(ForcedUserId);
        }
        else
        {
            onError?.Invoke("Force user social is false, so authentication error");
        }
    }

    public bool IsAuthenticated() => _authenticated;

    public string? GetUserId() => _authenticated ? ForcedUserId : null;

    public void SignOff() => _authenticated = false;
}
