namespace Gatehouse.Framework.Monetisation.Store;

public static class InAppSystem
{
    /// <summary>What advertisers know this device by. A desktop has no such id, so it is what kind of machine it is, which names nobody.</summary>
    public static string GetIDFA() =>
        OperatingSystem.IsWindows() ? "Windows PC" : OperatingSystem.IsMacOS() ? "Mac" : "Linux PC";
}
