using Gatehouse.Engine.Logging;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Waiting;
using Gatehouse.Framework.Backend.Client;
using Gatehouse.Framework.Data.Currency;
using Gatehouse.Framework.Data.Models;
using Gatehouse.Framework.Foundation;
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
    private readonly Waits _waits;
    private readonly List<GemsPayment> _openPayments = [];

    public CurrencyService(UserModel user, WebCallJsonEngine server, MessageBus messages, Scene scene, Waits waits)
    {
        (_user, _server, _messages, _scene, _waits) = (user, server, messages, scene, waits);
        MoneyAdded += Announce;
        MoneySpent += amount =>
        {
            Announce(amount);
            TellPaid().Forget();
        };
    }

    /// <summary>The player has paid, and has by now what he has paid for. Neither may be lost.</summary>
    public event Action? Paid;

    /// <summary>What the player has spent, and the server may not know yet.</summary>
    public IReadOnlyCollection<GemsPayment> OpenPayments => _openPayments;

    /// <summary>What the server has granted so far; none before the player is signed in.</summary>
    public int Gems => _user.Resources.GetValueOrDefault(GemsName)?.Value ?? 0;

    /// <summary>Spends as much as there is, but never more than the amount.</summary>
    public void SpendMoney(double amount) => TrySpendMoney(Math.Clamp(Money, 0, Math.Max(amount, 0)));

    /// <summary>Announces gems that a reply of the server has brought.</summary>
    public void AddGems(int amount) => AnnounceGems(amount);

    public bool CanAffordGems(int amount) => Gems - _openPayments.Sum(static payment => payment.Amount) >= amount;

    /// <summary>Gems are gone when the server says so, a moment later.</summary>
    /// <returns>False, and nothing is spent, when there are too few.</returns>
    public bool TrySpendGems(int amount)
    {
        if (!CanAffordGems(amount))
        {
            return false;
        }

        var payment = new GemsPayment($"{Guid.NewGuid()}", amount);
        _openPayments.Add(payment);
        PayWhenSaved(payment).Forget();
        return true;
    }

    /// <summary>Pays what was open when the game ended. The server takes nothing twice.</summary>
    public void Settle(IEnumerable<GemsPayment> payments)
    {
        foreach (var payment in payments.Except(_openPayments).ToArray())
        {
            _openPayments.Add(payment);
            Pay(payment).Forget();
        }
    }

    /// <summary>Whoever ends the game in between has neither paid nor got anything, or pays at the next start.</summary>
    private async Task PayWhenSaved(GemsPayment payment)
    {
        await TellPaid();
        await Pay(payment);
    }

    private async Task TellPaid()
    {
        await _waits.NextFrame(_scene);
        Paid?.Invoke();
    }

    private async Task Pay(GemsPayment payment)
    {
        var call = await _server.Send(new CallUsePremium { Tid = payment.Id, Amount = payment.Amount }, _scene);
        if (call.IsOk || call.ErrorCode == ErrorCodes.UserFillWarehouseInsufficientPremium)
        {
            _openPayments.Remove(payment);
        }

        if (call.IsOk)
        {
            AnnounceGems(payment.Amount);
        }
        else
        {
            Log.Error($"The server has not taken {payment.Amount} gems: {call.ErrorCode}");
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
