using Gatehouse.Engine.Interface.Pointing;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Wiring;

namespace Gatehouse.Framework.Presentation.Menus;

/// <summary>Knows whether one scene replaces another.</summary>
public interface ISceneChange
{
    /// <summary>Nobody presses anything meanwhile: what is still to be seen has ended.</summary>
    bool ChangingMainScene { get; }

    /// <summary>Nobody has seen the new scene yet.</summary>
    bool IsCovered { get; }
}

/// <summary>Lets presses reach one named object only, while a menu moves or a tutorial waits for that button.</summary>
public sealed class FilteredInputModule : Component, IPointerFilter
{
    /// <summary>No object bears this name, so nothing can be pressed.</summary>
    public const string LockAllFilter = "NO_SUCH_ELEMENT";

    private const string BackButtonName = "BackButton";

    [Inject]
    private readonly PointerDispatch _dispatch = null!;

    /// <summary>Menus shown by themselves have none.</summary>
    [Inject(Optional = true)]
    private readonly ISceneChange? _sceneChange = null;

    /// <summary>Input was withheld since the last press, as when a menu has come above the button: its release is no click.</summary>
    private bool _isPressOver;

    /// <summary>The name of the object that may be pressed; none lets every press through.</summary>
    public string? ClickableObject { get; set; }

    /// <summary>Further names that may be pressed meanwhile. Nobody is told of it.</summary>
    public string[]? ClickableWithoutCallbackObjects { get; set; }

    /// <summary>A tap reached what it should.</summary>
    public Action? OnTouchHandled { get; set; }

    /// <summary>A tap reached nothing that takes it.</summary>
    public Action? OnTouchUnhandled { get; set; }

    public bool IsFilterEnabled => !string.IsNullOrEmpty(ClickableObject);

    /// <summary>The back key works: no press is withheld, or only those that go elsewhere than back. Nothing lies above the scene.</summary>
    public bool LetsGoBack =>
        _dispatch.Filter == this && !IsSceneEnding && _sceneChange is not { IsCovered: true }
        && (!IsFilterEnabled || ClickableObject == BackButtonName);

    private bool IsSceneEnding => _sceneChange is { ChangingMainScene: true };

    public void Lock() => (ClickableObject, _isPressOver) = (LockAllFilter, true);

    public void Unlock() => ClickableObject = null;

    /// <summary>Lets every press through, and tells nobody of it any more.</summary>
    public void Unfilter()
    {
        Unlock();
        (ClickableWithoutCallbackObjects, OnTouchHandled, OnTouchUnhandled) = (null, null, null);
    }

    public bool IsClickable(SceneObject? target, bool pressed, bool released, out bool isMain)
    {
        isMain = false;
        _isPressOver &= !pressed;
        if (target is null || !(pressed || released) || _isPressOver || IsSceneEnding)
        {
            return false;
        }

        isMain = ClickableObject is null || ClickableObject == target.Name;
        return isMain || ClickableWithoutCallbackObjects?.Contains(target.Name) == true;
    }

    public void ClickHandled() => OnTouchHandled?.Invoke();

    public void ClickUnhandled() => OnTouchUnhandled?.Invoke();

    protected override void OnActivate() => _dispatch.AddFilter(this, isBelow: true);

    protected override void OnDeactivate() => _dispatch.RemoveFilter(this);
}
