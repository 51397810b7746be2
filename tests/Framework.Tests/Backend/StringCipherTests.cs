/*
 * Checks that StringCipher reads texts stored by another program, returns its own texts unchanged
 * and refuses damaged ones. PassPhrase is shared by the tests and belongs to the stored text, so
 * the two can only be changed together.
 */
using System.Security.Cryptography;
using Gatehouse.Framework.Backend.Client;
using Xunit;

namespace Gatehouse.Framework.Tests.Backend;

public sealed class StringCipherTests
{
    private const string PassPhrase = "aB7vO0fX7rJ9gD1dI3eN";
    private const string StoredElsewhere =
        "AAECAwQFBgcICQoLDA0ODxAREhMUFRYXGBkaGxwdHh8gISIjJCUmJygpKissLS4vMDEyMzQ1Njc4OTo7PD0+Pz0aKCuyk5UFhgvK"
        + "iAVmhkfEvhIyUDIKT/jAj9nYCJFjeLZBUslQu/rJJr+UfWZVRxnIiwE5e++PvFdWs5HxR28=";

    [Fact]
    public void A_salt_that_another_program_stored_is_read()
    {
        Assert.Equal("a salt of more than one block, with ünïcode", StringCipher.Decrypt(StoredElsewhere, PassPhrase));
        // A wrong phrase has to raise an exception, not return garbled text.
        Assert.Throws<CryptographicException>(() => StringCipher.Decrypt(StoredElsewhere, "another phrase"));
    }

    [Theory]
    [InlineData("")]
    [InlineData("text")]
    public void A_text_comes_back_and_never_looks_the_same(string text)
    {
        var stored = StringCipher.Encrypt(text, PassPhrase);

        Assert.Equal(text, StringCipher.Decrypt(stored, PassPhrase));
        // Encrypting twice gives different results, so stored texts cannot be compared to learn
        // whether their contents are equal.
        Assert.NotEqual(stored, StringCipher.Encrypt(text, PassPhrase));
    }

    /// <summary>
    /// The first is not Base64 and the second is, yet both have to end in the same exception type,
    /// so callers need to catch just one.
    /// </summary>
    [Theory]
    [InlineData("no base 64!")]
    [InlineData("c2hvcnQ=")]
    public void A_damaged_text_is_refused(string damaged) =>
        Assert.Throws<CryptographicException>(() => StringCipher.Decrypt(damaged, PassPhrase));
}
