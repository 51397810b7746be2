using Gatehouse.Engine.Scenes;

namespace Gatehouse.Examples.Gallery;

/// <summary>One way of showing things. Its object is active while it shows something.</summary>
public abstract class Exhibit : Component
{
    /// <summary>What it can show.</summary>
    [Field]
    public Shelf[] Shelves { get; set; } = [];

    /// <summary>What is worth knowing about the thing that is shown, for a label.</summary>
    public string Facts { get; protected set; } = "";

    /// <summary>Begins by itself as soon as somebody chooses a thing.</summary>
    public virtual bool BeginsAtOnce => false;

    public abstract void Show(GalleryItem item);

    /// <summary>Does what the thing is there for, once more: it sounds, moves or opens.</summary>
    public virtual void Begin()
    {
    }

    /// <summary>A figure that stands out among the words around it.</summary>
    protected static string Figure(string text) => $"<color=#FFFFFF>{text}</color>";
}
