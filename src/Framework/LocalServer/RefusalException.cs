namespace Gatehouse.Framework.LocalServer;

/// <summary>The server refuses a command, and says why by a code.</summary>
internal sealed class RefusalException(int code) : Exception($"Refused with {code}")
{
    public int Code => code;
}
