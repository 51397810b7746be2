using Gatehouse.Engine.Interface.Painting;
using Gatehouse.Engine.Scenes;

namespace Gatehouse.Engine.Interface;

/// <summary>Something to see in a rectangle.</summary>
public abstract class Graphic : InterfacePart
{
    private Color _color = Color.White;

    [Field]
    public Color Color
    {
        get => _color;
        set
        {
            if (_color != value)
            {
                _color = value;
                MarkPicture();
            }
        }
    }

    /// <summary>Touches on it stop here, also where it is clear.</summary>
    [Field]
    public bool Touch { get; set; }

    /// <summary>The length that it would like to have along an axis, when the width is settled.</summary>
    internal abstract float Measure(int axis);

    internal abstract void Paint(Pen pen);

    protected void SetPicture<T>(ref T member, T value)
    {
        if (!EqualityComparer<T>.Default.Equals(member, value))
        {
            member = value;
            MarkPicture();
        }
    }
}
