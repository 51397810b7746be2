using Gatehouse.Engine.Hosts;

namespace Gatehouse.Framework.Monetisation.Store;

public static class InAppSystem
{
    /// <summary>What advertisers know this device by. A desktop has no such id, so this names the kind of machine.</summary>
    public static string GetIDFA() => Device.Model;
}
