using Gatehouse.Engine.Scenes;

namespace Gatehouse.Prison.World.Effects;

/// <summary>Where a zone shows its effect, and which.</summary>
public sealed class FxPoint : Component
{
    [Field]
    public string FxName { get; set; } = "";
}
