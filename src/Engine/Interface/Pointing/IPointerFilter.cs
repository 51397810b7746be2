using Gatehouse.Engine.Scenes;

namespace Gatehouse.Engine.Interface.Pointing;

/// <summary>Decides which objects presses may reach, and hears what became of each tap.</summary>
public interface IPointerFilter
{
    /// <param name="target">The object that would get the press, the release or the drag.</param>
    /// <param name="pressed">The button went down in this frame.</param>
    /// <param name="released">The button went up in this frame.</param>
    /// <param name="isMain">The object is the one that the filter waits for.</param>
    bool IsClickable(SceneObject? target, bool pressed, bool released, out bool isMain);

    /// <summary>A click went through, to the object that the filter waits for.</summary>
    void ClickHandled();

    /// <summary>A tap reached nothing.</summary>
    void ClickUnhandled();
}
