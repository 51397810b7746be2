using System.Security.Cryptography;
using System.Text;
using Org.BouncyCastle.Crypto.Engines;
using Org.BouncyCastle.Crypto.Modes;
using Org.BouncyCastle.Crypto.Paddings;
using Org.BouncyCastle.Crypto.Parameters;

namespace Gatehouse.Framework.Backend.Client;

/// <summary>The form in which settings keep the salt of request signatures. Nothing else should be kept in it: it does not notice changes.</summary>
public static class StringCipher
{
    private const int KeySize = 256;
    private const int DerivationIterations = 1000;
    private const int KeyBytes = KeySize / 8;

    /// <exception cref="CryptographicException">The text was enciphered with another pass phrase, or is damaged.</exception>
    public static string Decrypt(string cipherText, string passPhrase)
    {
        try
        {
            var whole = Convert.FromBase64String(cipherText);
            return Encoding.UTF8.GetString(
                Transform(false, whole.AsSpan(2 * KeyBytes), passPhrase, whole[..KeyBytes], whole[KeyBytes..(2 * KeyBytes)]));
        }
        catch (Exception error) when (error is FormatException or ArgumentOutOfRangeException or Org.BouncyCastle.Crypto.CryptoException)
        {
            throw new CryptographicException("The text can't be deciphered with this pass phrase", error);
        }
    }

    public static string Encrypt(string plainText, string passPhrase)
    {
        var salt = Generate256BitsOfRandomEntropy();
        var vector = Generate256BitsOfRandomEntropy();
        return Convert.ToBase64String([.. salt, .. vector, .. Transform(true, Encoding.UTF8.GetBytes(plainText), passPhrase, salt, vector)]);
    }

    public static byte[] Generate256BitsOfRandomEntropy() => RandomNumberGenerator.GetBytes(KeyBytes);

    private static byte[] Transform(bool encrypt, ReadOnlySpan<byte> text, string passPhrase, byte[] salt, byte[] vector)
    {
        var key = Rfc2898DeriveBytes.Pbkdf2(passPhrase, salt, DerivationIterations, HashAlgorithmName.SHA1, KeyBytes);

        // Blocks of 256 bits, twice those of AES.
        var cipher = new PaddedBufferedBlockCipher(new CbcBlockCipher(new RijndaelEngine(KeySize)), new Pkcs7Padding());
        cipher.Init(encrypt, new ParametersWithIV(new KeyParameter(key), vector));
        return cipher.DoFinal(text.ToArray());
    }
}
