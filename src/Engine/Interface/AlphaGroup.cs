using Gatehouse.Engine.Scenes;

namespace Gatehouse.Engine.Interface;

/// <summary>Fades an object with all below it, and switches its buttons and its touches.</summary>
public sealed class AlphaGroup : InterfacePart
{
    private float _alpha = 1f;
    private bool _touch = true;

    [Field]
    public float Alpha
    {
        get => _alpha;
        set
        {
            if (_alpha != value)
            {
                _alpha = value;
                MarkMoved();
            }
        }
    }

    /// <summary>Buttons below react.</summary>
    [Field]
    public bool Interactable { get; set; } = true;

    /// <summary>Touches on anything below stop here. Otherwise they go through to what lies behind.</summary>
    [Field]
    public bool Touch
    {
        get => _touch;
        set
        {
            if (_touch != value)
            {
                _touch = value;
                MarkMoved();
            }
        }
    }

    /// <summary>Whether every group at or above the object lets buttons react.</summary>
    public static bool LetsReact(SceneObject target)
    {
        for (var item = target; item is not null; item = item.Parent)
        {
            if (item.Get<AlphaGroup>() is { IsActive: true, Interactable: false })
            {
                return false;
            }
        }

        return true;
    }
}
