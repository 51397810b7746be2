using Gatehouse.Framework.Monetisation.Store;

namespace Gatehouse.Prison.Data;

/// <summary>A pack of the prison's shop.</summary>
public sealed record PrisonInAppStaticModel : InAppStaticModel
{
    /// <summary>The tab of the shop that lists it.</summary>
    public string type { get; init; } = "";
}
