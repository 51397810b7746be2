using Gatehouse.Framework.Backend.Client;

namespace Gatehouse.Prison.Money;

/// <summary>Spends gems.</summary>
public sealed class CallUsePremium() : CallOnPlayer("/User/UsePremium")
{
    public int Amount { set => AddParameter("amount", value); }
}
