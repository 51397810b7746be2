namespace Gatehouse.Engine.Scenes;

/// <summary>Marks a member of a component that scene files set. Copies of the object take it over.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class FieldAttribute : Attribute;
