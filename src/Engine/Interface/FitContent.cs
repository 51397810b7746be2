using Gatehouse.Engine.Scenes;

namespace Gatehouse.Engine.Interface;

/// <summary>Makes the rectangle as large as its list, its text or its picture. Switched off and on, it measures anew.</summary>
public sealed class FitContent : InterfacePart
{
    [Field]
    public bool Width { get; set; }

    [Field]
    public bool Height { get; set; }

    internal bool Has(int axis) => axis == 0 ? Width : Height;
}
