namespace Gatehouse.Engine.Hosts;

/// <summary>What the game may tell others of the machine it runs on: nothing by which its owner could be known.</summary>
public static class Device
{
    public static string Model { get; } =
        OperatingSystem.IsWindows() ? "Windows PC" : OperatingSystem.IsMacOS() ? "Mac" : "Linux PC";
}
