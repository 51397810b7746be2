using System.Security.Cryptography;
using System.Text;
using Gatehouse.Engine;
using Gatehouse.Engine.Files;
using Gatehouse.Engine.Logging;
using Gatehouse.Framework.Foundation.Formatting;
using Newtonsoft.Json;
using Newtonsoft.Json.Serialization;

namespace Gatehouse.Framework.Monetisation.Store;

/// <summary>What the player has paid for in the practice shop, and whether he has it yet.</summary>
public sealed class StoreJournal(PlayerFolder folder, IClock clock)
{
    private const string FileName = "store.json";

    private readonly Lazy<Pages> _pages = new(() =>
        WholeFile.Read(Path.Combine(folder.Root, FileName), Understand) ?? new Pages([], []));

    /// <summary>Vouches for receipts. Each is signed when it is shown, so no key needs to outlive the program.</summary>
    private readonly Lazy<byte[]> _key = new(NewKey);

    /// <summary>Some machines can make no keys. Nothing is sold there.</summary>
    public bool CanSign => _key.Value.Length > 0;

    /// <summary>Tells true receipts from others.</summary>
    public byte[] PublicKey
    {
        get
        {
            using var key = OpenKey();
            return key.ExportSubjectPublicKeyInfo();
        }
    }

    public StoreOrder? FindOpen(string sku) => _pages.Value.Open.Find(order => order.ProductId == sku);

    /// <returns>None when it can't be written down. Then nothing is bought.</returns>
    public StoreOrder? Add(string sku)
    {
        var order = new StoreOrder($"{Guid.NewGuid()}", sku, clock.UtcNow.ToTimestamp(), PurchaseState: 0, RandomNumberGenerator.GetHexString(32));
        _pages.Value.Open.Add(order);
        if (TryWrite())
        {
            return order;
        }

        _pages.Value.Open.Remove(order);
        return null;
    }

    public void Confirm(string sku)
    {
        _pages.Value.Delivered.AddRange(_pages.Value.Open.Where(order => order.ProductId == sku));
        _pages.Value.Open.RemoveAll(order => order.ProductId == sku);
        TryWrite();
    }

    /// <summary>A practice subscription runs from its last payment, and is never renewed by itself.</summary>
    public NativeSubscription Describe(NativeInApp product)
    {
        var last = _pages.Value.Delivered.Concat(_pages.Value.Open).LastOrDefault(order => order.ProductId == product.Sku);
        if (last is null)
        {
            return new NativeSubscription();
        }

        var purchase = last.PurchaseTime.ToDateTime();
        var expiry = purchase.AddDays(product.SubscriptionDays);
        return new NativeSubscription
        {
            PurchaseDate = purchase,
            ExpireDate = expiry,
            RemainingTime = expiry - clock.UtcNow,
            IsSubscribed = clock.UtcNow < expiry,
            IsExpired = clock.UtcNow >= expiry,
        };
    }

    public string Sign(string text)
    {
        using var key = OpenKey();
        return Convert.ToBase64String(key.SignData(Encoding.UTF8.GetBytes(text), HashAlgorithmName.SHA256));
    }

    private static byte[] NewKey()
    {
        try
        {
            using var key = ECDsa.Create(ECCurve.NamedCurves.nistP256);
            return key.ExportPkcs8PrivateKey();
        }
        catch (Exception error) when (error is CryptographicException or PlatformNotSupportedException)
        {
            Log.Warning($"The practice shop is closed: this machine can't sign receipts ({error.Message})");
            return [];
        }
    }

    private ECDsa OpenKey()
    {
        var key = ECDsa.Create();
        key.ImportPkcs8PrivateKey(_key.Value, out _);
        return key;
    }

    private static Pages? Understand(string text) =>
        JsonConvert.DeserializeObject<Pages>(text) is { Open: not null, Delivered: not null } pages ? pages : null;

    private bool TryWrite()
    {
        try
        {
            WholeFile.Write(folder.PathOf(FileName), JsonConvert.SerializeObject(_pages.Value, Formatting.Indented));
            return true;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Error($"The practice shop can't write its journal: {error.Message}");
            return false;
        }
    }

    private sealed record Pages(List<StoreOrder> Open, List<StoreOrder> Delivered);
}

/// <summary>A purchase, as the shop signs it.</summary>
[JsonObject(NamingStrategyType = typeof(CamelCaseNamingStrategy))]
public sealed record StoreOrder(string OrderId, string ProductId, int PurchaseTime, int PurchaseState, string PurchaseToken);
