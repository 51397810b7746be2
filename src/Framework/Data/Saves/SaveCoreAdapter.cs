/*
 * Builds a new SaveController on each request. The encoding, password and delay belong to that
 * controller, while the injected services are the same objects for all of them.
 */
using Gatehouse.Engine.Files;

namespace Gatehouse.Framework.Data.Saves;

/// <summary>Makes save controllers that share the game's server, clock and listener.</summary>
public sealed class SaveCoreAdapter(
    ISaveRemoteService remoteSaveHandler, ISaveTimeReader saveTimeReader, IGameSaveEventListener saveEventListener, Preferences preferences)
{
    public SaveController GetSaveController(SaveEncodeType localSaveEncode, int minServerDelay, string encodePassword) =>
        new(GetEncoder(localSaveEncode, encodePassword), saveEventListener, remoteSaveHandler, saveTimeReader, minServerDelay, preferences);

    /// <summary>
    /// Any type but AESEncryption gets the plain encoder, and the password then goes unused.
    /// </summary>
    public static ISaveDataEncoder GetEncoder(SaveEncodeType encodeType, string encodePassword) =>
        encodeType == SaveEncodeType.AESEncryption ? new AESDataEncoder(encodePassword) : new PlainDataEncoder();
}

public enum SaveEncodeType
{
    PLAIN,
    AESEncryption,
}
