/*
 * Pairs a resource id with a whole amount, compared by value.
 */
namespace Gatehouse.Framework.Metagame.Buildings;

public readonly record struct ResourceAmount(string Resource, int Amount);
