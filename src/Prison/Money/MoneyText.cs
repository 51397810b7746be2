using Gatehouse.Framework.Foundation.Formatting;

namespace Gatehouse.Prison.Money;

public static class MoneyText
{
    /// <summary>How every price, wage and income reads: whole, and short from a hundred million on.</summary>
    public static string ToMoney(this double amount) =>
        Math.Abs(amount) < 100 ? amount.ToCommaSeparated("N0") : amount.ToShortUnitWithUnits();
}
