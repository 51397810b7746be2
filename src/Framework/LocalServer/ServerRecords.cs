/*
 * Holds the whole state in memory as one snapshot that is replaced, not edited, and mirrors it to
 * the file. Readers use the current snapshot without a lock; only writers to the disk take turns.
 * Keep and KeepNow both swap the snapshot first and differ in whether the caller waits for Write.
 */
using System.Security.Cryptography;
using Gatehouse.Engine.Files;
using Gatehouse.Engine.Logging;
using Gatehouse.Framework.Foundation;
using Newtonsoft.Json;

namespace Gatehouse.Framework.LocalServer;

/// <summary>Keeps the server's state in one file. A change is on its way to the disk at once, without a wait for it.</summary>
internal sealed class ServerRecords : IDisposable
{
    private const string FileName = "server.json";
    private const int SaltBytes = 16;
    /// <summary>
    /// Texts that look like dates stay texts, and a null in the file leaves a member at its initial
    /// value.
    /// </summary>
    private static readonly JsonSerializerSettings Tolerant = new() { DateParseHandling = DateParseHandling.None, NullValueHandling = NullValueHandling.Ignore };

    private readonly PlayerFolder _folder;
    private readonly Lock _writing = new();
    private volatile ServerState _state;
    /// <summary>
    /// The last snapshot that reached the disk, used only under the lock. It is null at first, so
    /// the first Write always saves.
    /// </summary>
    private ServerState? _written;

    public ServerRecords(PlayerFolder folder)
    {
        _folder = folder;
        // Two hex digits make a byte, so a new salt has 32 characters.
        _state = WholeFile.Read(Path.Combine(folder.Root, FileName), Understand)
            ?? new ServerState { Salt = RandomNumberGenerator.GetHexString(2 * SaltBytes, lowercase: true) };
    }

    public string Salt => _state.Salt;

    public IEnumerable<Account> Accounts => _state.Accounts.Values;

    public Account? Find(string id) => _state.Accounts.GetValueOrDefault(id);

    /// <summary>Whom that purchase was granted to.</summary>
    public Account? FindBuyer(string order) => _state.Accounts.Values.FirstOrDefault(account => account.Orders.Contains(order));

    public void Keep(Account account)
    {
        Take(account);
        ThreadPool.QueueUserWorkItem(_ => Write());
    }

    /// <summary>For what was paid: ends when it is on the disk.</summary>
    /// <exception cref="RefusalException">It can't be written.</exception>
    public void KeepNow(Account account)
    {
        Take(account);
        if (!Write())
        {
            throw new RefusalException(ErrorCodes.ResultFatalError);
        }
    }

    /// <summary>
    /// Saves what a queued write hasn't got to yet.
    /// </summary>
    public void Dispose() => Write();

    /// <summary>
    /// A state without a salt counts as none, and the constructor then starts an empty one.
    /// </summary>
    private static ServerState? Understand(string text) =>
        JsonConvert.DeserializeObject<ServerState>(text, Tolerant) is { Salt.Length: > 0 } state ? state : null;

    private void Take(Account account) => _state = _state with { Accounts = _state.Accounts.SetItem(account.Id, account) };

    private bool Write()
    {
        lock (_writing)
        {
            // Read inside the lock, so each write saves the newest state. After three quick
            // changes the first write may save all three, and the other two find nothing to do.
            var state = _state;
            if (state == _written)
            {
                return true;
            }

            try
            {
                WholeFile.Write(_folder.PathOf(FileName), JsonConvert.SerializeObject(state));
                // Set only after the write succeeded, so that the next call tries again after a
                // failure.
                _written = state;
                return true;
            }
            catch (Exception error) when (error is IOException or UnauthorizedAccessException)
            {
                Log.Error($"The game server can't save its records: {error.Message}");
                return false;
            }
        }
    }
}
