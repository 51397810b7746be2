using Gatehouse.Framework.Backend.Client;

namespace Gatehouse.Prison.Money;

/// <summary>Gems that the player has spent, by an id of their own.</summary>
public sealed record GemsPayment(string Id, int Amount);

/// <summary>Spends gems.</summary>
public sealed class CallUsePremium() : CallOnPlayer("/User/UsePremium")
{
    /// <summary>Asked again with the same one, the server takes nothing more.</summary>
    public string Tid { set => AddParameter("tid", value); }

    public int Amount { set => AddParameter("amount", value); }
}
