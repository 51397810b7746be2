using Gatehouse.Engine.Scenes;

namespace Gatehouse.Prison.World.Slots;

/// <summary>A hole in the wall, as seen from inside and from outside.</summary>
public sealed class ScapeSlotView : Component
{
    [Field]
    public SlotView? Entry { get; set; }

    [Field]
    public SlotView? Exit { get; set; }
}
