using Gatehouse.Framework.Data.Store;

namespace Gatehouse.Framework.Monetisation.Store;

/// <summary>A pack that the player is offered for a while. One that the game does not know can't be bought.</summary>
public sealed record Sale(SaleDynamicModel Data, InAppStaticModel? InApp);
