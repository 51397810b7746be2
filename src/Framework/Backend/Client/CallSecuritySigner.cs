using System.Security.Cryptography;
using System.Text;

namespace Gatehouse.Framework.Backend.Client;

/// <summary>Signs requests with the salt that the game server knows too. It shows damage, not who has sent a request.</summary>
public sealed class CallSecuritySigner(CoreServerSettings serverSettings) : ISecuritySigner
{
    public string Sign(string text) => Md5(text + serverSettings.ServerHash);

    public bool Check(string text, string signature) =>
        CryptographicOperations.FixedTimeEquals(Encoding.UTF8.GetBytes(Sign(text)), Encoding.UTF8.GetBytes(signature));

    public string Md5(string text) => Digest(text);

    internal static string Digest(string text) => Convert.ToHexStringLower(MD5.HashData(Encoding.UTF8.GetBytes(text)));
}
