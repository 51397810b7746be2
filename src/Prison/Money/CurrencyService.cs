using Gatehouse.Engine.Logging;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Waiting;
using Gatehouse.Framework.Backend.Accounts;
using Gatehouse.Framework.Backend.Client;
using Gatehouse.Framework.Data.Currency;
using Gatehouse.Framework.Foundation.Messages;

namespace Gatehouse.Prison.Money;

/// <summary>The one door to the money of the loaded prison and to the player's gems, which the game server keeps.</summary>
public sealed class CurrencyService : CurrencyController
{
    private const string GemsName = "gems";

    /// <summary>Nobody hears of smaller changes.</summary>
    private const double LeastChange = 0.01f;

    private readonly UserModel _user;
    private readonly WebCallJsonEngine _server;
    private readonly Scene _scene;
    private readonly MessageBus _messages;
    private int _gemsOnTheirWay;

    public CurrencyService(UserModel user, WebCallJsonEngine server, MessageBus messages, Scene scene)
    {
        (_user, _server, _messages, _scene) = (user, server, messages, scene);
        MoneyAdded += Announce;
        MoneySpent += Announce;
    }

    /// <summary>The server has taken gems. What they have paid for is the player's by then.</summary>
    public event Action? GemsSpent;

    /// <summary>What the server has granted so far; none before the player is signed in.</summary>
    public int Gems => _user.Resources.GetValueOrDefault(GemsName)?.Value ?? 0;

    /// <summary>Spends as much as there is, but never more than the amount.</summary>
    public void SpendMoney(double amount) => TrySpendMoney(Math.Clamp(Money, 0, Math.Max(amount, 0)));

    /// <summary>Announces gems that a reply of the server has brought.</summary>
    public void AddGems(int amount) => AnnounceGems(amount);

    public bool CanAffordGems(int amount) => Gems - _gemsOnTheirWay >= amount;

    /// <summary>Gems are gone when the server says so, a moment later.</summary>
    /// <returns>False, and nothing is spent, when there are too few.</returns>
    public bool TrySpendGems(int amount)
    {
        if (!CanAffordGems(amount))
        {
            return false;
        }

        SpendGems(amount).Forget();
        return true;
    }

    private async Task SpendGems(int amount)
    {
        _gemsOnTheirWay += amount;
        var call = new CallUsePremium { Amount = amount };
        try
        {
            await _server.Send(call, _scene);
        }
        finally
        {
            _gemsOnTheirWay -= amount;
        }

        if (call.IsOk)
        {
            AnnounceGems(amount);
            GemsSpent?.Invoke();
        }
        else
        {
            Log.Error("Currency premium resource provider response failed");
        }
    }

    private void Announce(double amount)
    {
        if (Math.Abs(amount) >= LeastChange)
        {
            _messages.Notify(new MoneyChangedEvent(Money, amount));
        }
    }

    private void AnnounceGems(int amount)
    {
        if (amount != 0)
        {
            _messages.Notify(new GemsChangedEvent(Gems, amount));
        }
    }
}
