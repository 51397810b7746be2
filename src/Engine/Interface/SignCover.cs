using Gatehouse.Engine.Wiring;

namespace Gatehouse.Engine.Interface;

/// <summary>Signs and markers over the world are left out while their middle lies below this part of a menu.</summary>
public sealed class SignCover : InterfacePart
{
    [Inject]
    private readonly Canvases? _canvases = null;

    protected override void OnActivate()
    {
        base.OnActivate();
        _canvases?.Add(this);
    }

    protected override void OnDeactivate()
    {
        base.OnDeactivate();
        _canvases?.Remove(this);
    }
}
