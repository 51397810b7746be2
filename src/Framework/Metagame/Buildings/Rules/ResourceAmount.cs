/*
 * Pairs a resource id with an amount and compares by value.
 */
namespace Gatehouse.Framework.Metagame.Buildings.Rules;

public readonly record struct ResourceAmount(string Resource, int Amount);
