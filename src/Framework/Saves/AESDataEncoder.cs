/*
 * Encrypts a save's UTF-8 text with AES in CBC mode and decrypts it again. The constructor derives
 * key and vector once, and both directions share them, so a file opens only with the password that
 * wrote it.
 */
using System.Security.Cryptography;
using System.Text;

namespace Gatehouse.Framework.Saves;

/// <summary>For games that keep curious eyes out of their saves. Key and start vector follow from the password, so equal texts give equal files.</summary>
public sealed class AESDataEncoder : ISaveDataEncoder
{
    private const int KeyBytes = 32;
    private const int VectorBytes = 16;
    /// <summary>
    /// Changing this count or the salt changes the derived key, and existing saves no longer open.
    /// </summary>
    private const int Iterations = 1000;

    private static readonly byte[] Salt = "gatehouse"u8.ToArray();

    private readonly byte[] _key;
    private readonly byte[] _vector;

    public AESDataEncoder(string password)
    {
        var passwordBytes = SHA256.HashData(Encoding.UTF8.GetBytes(password));
        // Yields 48 bytes: the first 32 become the key, the last 16 the vector.
        var derived = Rfc2898DeriveBytes.Pbkdf2(passwordBytes, Salt, Iterations, HashAlgorithmName.SHA1, KeyBytes + VectorBytes);
        _key = derived[..KeyBytes];
        _vector = derived[KeyBytes..];
    }

    public byte[] EncodeData(string serializedData)
    {
        using var aes = CreateCipher();
        // Padding fills up the last block, so 16 bytes of text become 32.
        return aes.EncryptCbc(Encoding.UTF8.GetBytes(serializedData), _vector);
    }

    public string DecodeData(byte[] encodedData)
    {
        using var aes = CreateCipher();
        return Encoding.UTF8.GetString(aes.DecryptCbc(encodedData, _vector));
    }

    private Aes CreateCipher()
    {
        var aes = Aes.Create();
        aes.Key = _key;
        return aes;
    }
}
