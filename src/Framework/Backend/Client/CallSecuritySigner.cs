using System.Security.Cryptography;
using System.Text;

namespace Gatehouse.Framework.Backend.Client;

/// <summary>Signs requests with the salt that the game server knows too. It shows damage, not who has sent a request.</summary>
public sealed class CallSecuritySigner(CoreServerSettings serverSettings)
{
    public string Sign(string text) => Md5(text + serverSettings.ServerHash);

    public static bool Check(string text, string salt, string signature) =>
        CryptographicOperations.FixedTimeEquals(Encoding.UTF8.GetBytes(Md5(text + salt)), Encoding.UTF8.GetBytes(signature));

    /// <summary>The digest of the text's UTF-8 bytes: 32 lower-case hexadecimal digits.</summary>
    public static string Md5(string text) => Convert.ToHexStringLower(MD5.HashData(Encoding.UTF8.GetBytes(text)));
}
