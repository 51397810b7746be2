using System.Buffers.Binary;
using System.IO.Hashing;
using System.Security.Cryptography;
using Gatehouse.Engine.Files;
using Gatehouse.Engine.Logging;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Waiting;
using Gatehouse.Framework.Backend.Client;

namespace Gatehouse.Framework.Presentation.Assets;

/// <summary>Downloads each version of a bundle once and keeps it in the player's folder. What doesn't fit its hash (MD5) and CRC is neither used nor kept.</summary>
public sealed class BundleCache(PlayerFolder folder, WebClient web, Templates templates)
{
    private const string Folder = "bundles";
    private const float LongestStandstill = 2;
    private const float Patience = 300;

    /// <summary>Opens a bundle at once. A download holds up the whole program, so it gets little time.</summary>
    /// <returns>None when it can't be had, which is logged.</returns>
    public AssetBundle? Open(string url, UInt128 hash, uint crc) =>
        FindCopy(url, hash, crc) ?? Keep(url, web.GetAtOnce(url, LongestStandstill), hash, crc);

    /// <summary>Opens a bundle while the game goes on.</summary>
    /// <returns>None when it can't be had, which is logged.</returns>
    public async Task<AssetBundle?> Open(string url, UInt128 hash, uint crc, IWaitOwner owner, IProgress<float>? progress = null) =>
        FindCopy(url, hash, crc) ?? Keep(url, await web.Get(url, owner, Patience, progress), hash, crc);

    private AssetBundle? FindCopy(string url, UInt128 hash, uint crc)
    {
        try
        {
            var path = PathOf(hash);
            if (!File.Exists(path))
            {
                return null;
            }

            if (Read(url, File.ReadAllBytes(path), hash, crc) is { } bundle)
            {
                return bundle;
            }

            File.Delete(path);
            return null;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"The copy of {url} can't be read: {error.Message}");
            return null;
        }
    }

    private AssetBundle? Keep(string url, WebReply reply, UInt128 hash, uint crc)
    {
        if (reply.Status != 200)
        {
            Log.Warning($"The bundle {url} does not arrive: status {reply.Status}");
            return null;
        }

        if (Read(url, reply.Content, hash, crc) is not { } bundle)
        {
            return null;
        }

        try
        {
            WholeFile.Write(PathOf(hash), reply.Content);
        }
        catch (IOException error)
        {
            Log.Warning($"The bundle {url} can't be kept: {error.Message}");
        }

        return bundle;
    }

    private AssetBundle? Read(string url, byte[] file, UInt128 hash, uint crc)
    {
        if (Crc32.HashToUInt32(file) != crc || BinaryPrimitives.ReadUInt128BigEndian(MD5.HashData(file)) != hash)
        {
            Log.Error($"The bundle {url} is not the file that was announced");
            return null;
        }

        try
        {
            return new AssetBundle(file, templates);
        }
        catch (Exception error) when (error is InvalidDataException or IOException)
        {
            Log.Error($"The bundle {url} can't be read: {error.Message}");
            return null;
        }
    }

    private string PathOf(UInt128 hash) => folder.PathOf($"{Folder}/{hash:x32}.zip");
}
