using Gatehouse.Engine.Scenes;

namespace Gatehouse.Prison.World.Selection;

/// <summary>A visitor who stands in the prison and can be tapped.</summary>
public sealed class BoosterView : Component
{
    [Field]
    public string Id { get; set; } = "";
}
