/*
 * Checks that ErrorCodesInverse finds the name for a numeric code and hands back the caller's
 * fallback, here "?", for a number that has none.
 */
using Gatehouse.Framework.Foundation;
using Xunit;

namespace Gatehouse.Framework.Tests.Foundation;

public sealed class ErrorCodesTests
{
    [Theory]
    [InlineData(99, "None")]
    [InlineData(1, "ResultOK")]
    [InlineData(41015, "OstrapelRecruiterNotInProgress")]
    [InlineData(60050, "WystrelInvalidTime")]
    [InlineData(7, "?")]
    [InlineData(-1, "?")]
    [InlineData(8, "?")]
    public void A_code_is_named(int code, string name) => Assert.Equal(name, ErrorCodesInverse.GetStringFromCode(code, "?"));
}
