namespace Gatehouse.Framework.Metagame.Buildings.Rules;

/// <summary>Somebody who works in a room, and the share that he adds to what it makes.</summary>
public sealed record Worker(string CharacterId, double ProductionBoostFactor);
