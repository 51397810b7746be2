using R3;

namespace Gatehouse.Framework.Data.Models;

/// <summary>Reads and changes what the player's account holds. A resource that it does not hold counts as 0, and changing it does nothing.</summary>
public sealed class UserController(UserModel user)
{
    private readonly List<IDisposable> _subscriptions = [];

    public int GetResourceAmount(string resourceName) => Find(resourceName)?.Value ?? 0;

    public int AddResourceAmount(string resourceName, int amount) => Find(resourceName) is { } resource ? resource.Value += amount : 0;

    /// <summary>The amount may fall below zero.</summary>
    public int SpendResource(string resourceName, int amount) => AddResourceAmount(resourceName, -amount);

    public IDisposable SubscribeElo(Action<int> lambda) => Keep(user.Elo.Subscribe(lambda));

    public IDisposable? SubscribeLocal(string resourceName, Action<int> lambda) =>
        Find(resourceName) is { } resource ? Keep(resource.Subscribe(lambda)) : null;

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

    private ReactiveProperty<int>? Find(string resourceName) => user.Resources.GetValueOrDefault(resourceName);

    private IDisposable Keep(IDisposable subscription)
    {
        _subscriptions.Add(subscription);
        return subscription;
    }
}
