/*
 * Stores the document as UTF-8 text without a byte order mark.
 */
using System.Text;

namespace Gatehouse.Framework.Saves;

public sealed class PlainDataEncoder : ISaveDataEncoder
{
    /// <summary>
    /// Throws on malformed bytes, where Encoding.UTF8 would substitute replacement characters.
    /// </summary>
    private static readonly UTF8Encoding Strict = new(encoderShouldEmitUTF8Identifier: false, throwOnInvalidBytes: true);

    public byte[] EncodeData(string serializedData) => Encoding.UTF8.GetBytes(serializedData);

    public string DecodeData(byte[] encodedData) => Strict.GetString(encodedData);
}
