using System.Numerics;
using Gatehouse.Engine.Scenes;

namespace Gatehouse.Engine.Interface;

/// <summary>Tells a list how much room the object wants, whatever its own size.</summary>
public sealed class LayoutElement : InterfacePart
{
    private Vector2 _preferredSize = new(-1f);

    /// <summary>In units; a negative length leaves the choice to the object's own size.</summary>
    [Field]
    public Vector2 PreferredSize
    {
        get => _preferredSize;
        set
        {
            if (_preferredSize != value)
            {
                _preferredSize = value;
                MarkLayout();
            }
        }
    }
}
