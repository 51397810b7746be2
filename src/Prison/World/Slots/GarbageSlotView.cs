using Gatehouse.Engine.Scenes;

namespace Gatehouse.Prison.World.Slots;

/// <summary>A slot where garbage gathers until a janitor sweeps it.</summary>
public sealed class GarbageSlotView : SlotView
{
    [Field]
    private readonly int _id = 0;

    [Field]
    private readonly SceneObject? _garbageView = null;

    public override SlotType Type => SlotType.Garbage;

    /// <summary>The number of the slot within its zone.</summary>
    public int Id => _id;

    public void ShowDirty() => SetLitter(true);

    public void ShowClean() => SetLitter(false);

    private void SetLitter(bool visible)
    {
        if (_garbageView.Exists())
        {
            _garbageView.Active = visible;
        }
    }
}
