using Gatehouse.Engine.Files;

namespace Gatehouse.Framework.Data.Saves;

/// <summary>Makes save controllers that share the game's server, clock and listener.</summary>
public sealed class SaveCoreAdapter(
    ISaveRemoteService remoteSaveHandler, ISaveTimeReader saveTimeReader, IGameSaveEventListener saveEventListener, Preferences preferences)
{
    public SaveController GetSaveController(eSaveEncodeType localSaveEncode, int minServerDelay, string encodePassword) =>
        new(GetEncoder(localSaveEncode, encodePassword), saveEventListener, remoteSaveHandler, saveTimeReader, minServerDelay, preferences);

    public static ISaveDataEncoder GetEncoder(eSaveEncodeType encodeType, string encodePassword) =>
        encodeType == eSaveEncodeType.AESEncryption ? new AESDataEncoder(encodePassword) : new PlainDataEncoder();
}

public enum eSaveEncodeType
{
    PLAIN,
    AESEncryption,
}
