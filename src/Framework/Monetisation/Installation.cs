using System.Security.Cryptography;
using Gatehouse.Engine.Files;

namespace Gatehouse.Framework.Monetisation;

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
}
