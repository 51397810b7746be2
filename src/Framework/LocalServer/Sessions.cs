using System.Security.Cryptography;
using Gatehouse.Framework.Foundation;

namespace Gatehouse.Framework.LocalServer;

/// <summary>Who is logged in. Old sessions are remembered, so that their owner learns that a newer one has taken over.</summary>
internal sealed class Sessions
{
    private const int SessionBytes = 16;

    private readonly Dictionary<string, string> _accounts = [];
    private readonly Dictionary<string, string> _newest = [];

    public string Open(string account)
    {
        var session = RandomNumberGenerator.GetHexString(2 * SessionBytes, lowercase: true);
        _accounts[session] = account;
        _newest[account] = session;
        return session;
    }

    /// <exception cref="RefusalException">The session is unknown, or not the account's newest.</exception>
    public string AccountOf(string session)
    {
        if (!_accounts.TryGetValue(session, out var account))
        {
            throw new RefusalException(ErrorCodes.ResultSessionNotFound);
        }

        return _newest[account] == session ? account : throw new RefusalException(ErrorCodes.ResultSessionAnotherDevice);
    }
}
