namespace Gatehouse.Framework.Foundation;

/// <summary>Tells a development build from a release.</summary>
public static class Debug
{
#if DEBUG
    public static bool IsDebugBuild => true;
#else
    public static bool IsDebugBuild => false;
#endif
}
