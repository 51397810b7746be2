using System.Security.Cryptography;
using System.Text;
using Gatehouse.Framework.Foundation.Formatting;

namespace Gatehouse.Framework.Backend.Client;

/// <summary>Signs requests with the salt that the game server knows too. It shows damage, not who has sent a request.</summary>
public sealed class CallSecuritySigner(CoreServerSettings serverSettings)
{
    public string Sign(string text) => (text + serverSettings.ServerHash).ToMd5();

    public static bool Check(string text, string salt, string signature) =>
        CryptographicOperations.FixedTimeEquals(Encoding.UTF8.GetBytes((text + salt).ToMd5()), Encoding.UTF8.GetBytes(signature));
}
