/*
 * Checks that a price is the base times the factor for each purchase made, capped at int.MaxValue.
 */
using Gatehouse.Framework.Data.Store;
using Xunit;

namespace Gatehouse.Framework.Tests.Monetisation;

public sealed class IncrementalSaleTests
{
    /// <summary>
    /// 10 * 2^3 is 80, while 10 * 2^28 exceeds an int and must stop at the maximum instead of
    /// wrapping round to a lower price.
    /// </summary>
    [Theory]
    [InlineData(2, 0, 10)]
    [InlineData(2, 3, 80)]
    [InlineData(1, int.MaxValue, 10)]
    [InlineData(2, 28, int.MaxValue)]
    [InlineData(int.MaxValue, int.MaxValue, int.MaxValue)]
    public void A_price_grows_with_each_purchase_and_never_falls(int factor, int purchases, int price) =>
        Assert.Equal(price, new IncrementalSaleDynamicModel { BasePrice = 10, ByPurchaseMultiplier = factor, TimesPurchased = purchases }.GetPrice());
}
