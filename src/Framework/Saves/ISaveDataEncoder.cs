namespace Gatehouse.Framework.Saves;

/// <summary>Turns the document into the bytes of its file, and back.</summary>
public interface ISaveDataEncoder
{
    byte[] EncodeData(string serializedData);

    /// <summary>Fails for bytes that it can't have written.</summary>
    string DecodeData(byte[] encodedData);
}
