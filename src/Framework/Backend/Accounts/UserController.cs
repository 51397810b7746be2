using Gatehouse.Framework.Foundation.Mvc;
using R3;

namespace Gatehouse.Framework.Backend.Accounts;

/// <summary>Nothing of the account is drawn here; the view holds the record that the controller serves.</summary>
public sealed class UserView : View<UserModel>
{
    protected override void Show(UserModel? model)
    {
    }
}

/// <summary>Reads and changes the player's account. A resource that it does not hold counts as 0, and changing it does nothing.</summary>
public sealed class UserController : MonoController<UserModel, UserView>
{
    private readonly List<IDisposable> _subscriptions = [];

    private UserModel? User => View?.Model;

    public override void Initialize()
    {
        base.Initialize();
        if (View is not null)
        {
            Show(User);
        }
    }

    public int GetResourceAmount(string resourceName) => Find(resourceName)?.Value ?? 0;

    public int AddResourceAmount(string resourceName, int amount) => Find(resourceName) is { } resource ? resource.Value += amount : 0;

    /// <summary>The amount may fall below zero.</summary>
    public int SpendResource(string resourceName, int amount) => AddResourceAmount(resourceName, -amount);

    public IDisposable? SubscribeElo(Action<int> lambda) => Keep(User?.Elo.Subscribe(lambda));

    public IDisposable? SubscribeLocal(string resourceName, Action<int> lambda) => Keep(Find(resourceName)?.Subscribe(lambda));

    public void UnSubscribeLocal(IDisposable subscription)
    {
        _subscriptions.Remove(subscription);
        subscription.Dispose();
    }

    public void UnSubscribeLocalAll()
    {
        _subscriptions.ForEach(subscription => subscription.Dispose());
        _subscriptions.Clear();
    }

    public string GetIdUser() => User?.IdUser ?? "";

    public string GetNick() => User?.Nick.Value ?? "";

    public int GetElo() => User?.Elo.Value ?? 0;

    public string GetShieldUntil() => User?.ShieldUntil ?? "";

    public string GetLastAttackRecieved() => User?.LastAttackReceived ?? "";

    public IReadOnlyDictionary<string, UserModel.SocialNetworkLink> GetSocialNetworkData() => User?.SocialNetworkData ?? [];

    public UserModel.SocialNetworkLink? GetSocialNetworkDataByName(string socialNetwork) =>
        GetSocialNetworkData().GetValueOrDefault(socialNetwork);

    private ReactiveProperty<int>? Find(string resourceName) => User?.Resources.GetValueOrDefault(resourceName);

    private IDisposable? Keep(IDisposable? subscription)
    {
        if (subscription is not null)
        {
            _subscriptions.Add(subscription);
        }

        return subscription;
    }
}
