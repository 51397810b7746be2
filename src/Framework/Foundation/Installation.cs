using System.Security.Cryptography;
using Gatehouse.Engine.Files;
using Gatehouse.Engine.Hosts;

namespace Gatehouse.Framework.Foundation;

/// <summary>Knows this installation by a random id, which says nothing of its owner.</summary>
public sealed class Installation(Preferences preferences)
{
    private const string IdKey = "InstallationId";

    public string Id
    {
        get
        {
            if (!preferences.Has(IdKey))
            {
                preferences.Set(IdKey, RandomNumberGenerator.GetHexString(32, lowercase: true));
            }

            return preferences.GetText(IdKey);
        }
    }

    /// <summary>What advertisers know this device by. A desktop has no such id, so this names the kind of machine.</summary>
    public static string GetIDFA() => Device.Model;
}
