/*
 * Pairs a resource's name with a count, and compares by both.
 */
namespace Gatehouse.Framework.Rules;

public readonly record struct ResourceAmount(string Resource, int Amount);
