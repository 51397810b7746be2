using Gatehouse.Engine.Interface.Pointing;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Wiring;

namespace Gatehouse.Framework.Presentation.Input;

/// <summary>Lets presses reach one named object only, while a menu moves or a tutorial waits for that button.</summary>
public sealed class FilteredInputModule : Component, IPointerFilter
{
    [Inject]
    private readonly PointerDispatch _dispatch = null!;

    /// <summary>The name of the object that may be pressed; none lets every press through.</summary>
    public string? clickableObject { get; set; } = InputConstants.NO_FILTER;

    /// <summary>Further names that may be pressed meanwhile. Nobody is told of it.</summary>
    public string[]? clickableWithoutCallbackObjects { get; set; }

    /// <summary>A tap reached what it should.</summary>
    public Action? onTouchHandled { get; set; }

    /// <summary>A tap reached nothing that takes it.</summary>
    public Action? onTouchUnhandled { get; set; }

    public bool isFilterEnabled => !string.IsNullOrEmpty(clickableObject);

    public void Lock() => clickableObject = InputConstants.LOCK_ALL_FILTER;

    public void Unlock() => clickableObject = InputConstants.NO_FILTER;

    public bool IsClickable(SceneObject? target, bool pressed, bool released, out bool isMain)
    {
        isMain = false;
        if (target is null || !(pressed || released))
        {
            return false;
        }

        isMain = clickableObject is null || clickableObject == target.Name;
        return isMain || clickableWithoutCallbackObjects?.Contains(target.Name) == true;
    }

    public void ClickHandled() => onTouchHandled?.Invoke();

    public void ClickUnhandled() => onTouchUnhandled?.Invoke();

    protected override void OnActivate() => _dispatch.Filter = this;

    protected override void OnDeactivate()
    {
        if (_dispatch.Filter == this)
        {
            _dispatch.Filter = null;
        }
    }
}
