using Gatehouse.Engine.Interface;
using Gatehouse.Engine.Logging;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Tweens;

namespace Gatehouse.Framework.Presentation.Menus;

/// <summary>A full screen or a popup: shown, hidden, focused and subscribed to what it listens to.</summary>
/// <remarks>Its flags change when its sequences play, not when <see cref="Show"/> or <see cref="Hide"/> are called.</remarks>
public abstract class Menu : Component
{
    /// <summary>The menu has finished showing.</summary>
    public event Action<Menu>? Shown;

    /// <summary>The menu has finished hiding.</summary>
    public event Action<Menu>? Hidden;

    /// <summary>The player wants to close the menu. Whoever has opened it decides.</summary>
    public event Action<Menu>? CloseButtonClicked;

    public bool IsInitialized { get; private set; }

    public bool IsSubscribedToEvents { get; private set; }

    public bool IsVisible { get; private set; }

    /// <summary>Between the first and the last moment of a show or a hide.</summary>
    public bool IsTransitioning { get; private set; }

    /// <summary>The last show or hide. It begins in the next frame.</summary>
    public Sequence? Transition { get; private set; }

    public bool HasFocus { get; private set; }

    /// <summary>Seconds since the menu was shown.</summary>
    public float VisibleElapsedTime { get; private set; }

    public int SortingOrder => Canvas.Order;

    /// <summary>Some menus have none.</summary>
    [Field]
    protected Button? CloseButton { get; private set; }

    /// <summary>What Enter presses; only menus that wait for an answer have one.</summary>
    [Field]
    protected internal Button? AcceptButton { get; private set; }

    protected Canvas Canvas { get; private set; } = null!;

    protected AlphaGroup CanvasGroup { get; private set; } = null!;

    /// <summary>To be called before anything else; a second call does nothing.</summary>
    public void Initialize()
    {
        if (IsInitialized)
        {
            return;
        }

        Canvas = Object.Get<Canvas>() ?? throw new InvalidOperationException($"{Object.Path} needs a Canvas");
        CanvasGroup = Object.Get<AlphaGroup>() ?? throw new InvalidOperationException($"{Object.Path} needs an AlphaGroup");
        InitializeInternal();
        IsVisible = Object.ActiveInHierarchy;
        IsInitialized = true;
    }

    public virtual void Dispose()
    {
        UnSubscribeToEvents();
        DisposeInternal();
        IsInitialized = false;
    }

    public void SubscribeToEvents()
    {
        UnSubscribeToEvents();
        if (CloseButton is not null)
        {
            CloseButton.Clicked += OnCloseButtonClicked;
        }

        SubscribeToEventsInternal();
        IsSubscribedToEvents = true;
    }

    public void UnSubscribeToEvents()
    {
        if (!IsSubscribedToEvents)
        {
            return;
        }

        UnSubscribeToEventsInternal();
        if (CloseButton is not null)
        {
            CloseButton.Clicked -= OnCloseButtonClicked;
        }

        IsSubscribedToEvents = false;
    }

    public Sequence Show()
    {
        if (IsTransitioning || IsVisible)
        {
            var state = IsTransitioning ? "transitioning" : "already visible";
            return new Sequence().Call(() => Log.Warning($"#UI# Element {Object.Name} is {state}. Show operation ignored."));
        }

        // Before anything else: a menu that fails here stays as it was.
        var showing = ShowInternal();
        return Transition = new Sequence().For(this)
            .Call(() =>
            {
                Log.Info($"#UI# Trying to show element {Object.Name}");
                PreShow();
                IsTransitioning = true;
                CanvasGroup.Interactable = false;
                CanvasGroup.Touch = true;
            })
            .Append(showing)
            .Call(() =>
            {
                Log.Info($"#UI# Element {Object.Name} finished showing.");
                IsVisible = true;
                IsTransitioning = false;
                CanvasGroup.Interactable = true;
                VisibleElapsedTime = 0;
                PostShow();
                Shown?.Invoke(this);
            });
    }

    public Sequence Hide()
    {
        if (IsTransitioning || !IsVisible)
        {
            var state = IsTransitioning ? "transitioning" : "already hidden";
            return new Sequence().Call(() => Log.Warning($"#UI# Element {Object.Name} is {state}. Hide operation ignored."));
        }

        var hiding = HideInternal();
        return Transition = new Sequence().For(this)
            .Call(() =>
            {
                Log.Info($"#UI# Trying to hide element {Object.Name}");
                PreHide();
                IsTransitioning = true;
                CanvasGroup.Interactable = false;
            })
            .Append(hiding)
            .Call(() =>
            {
                Log.Info($"#UI# Element {Object.Name} finished hidding.");
                IsVisible = false;
                IsTransitioning = false;
                CanvasGroup.Interactable = true;
                CanvasGroup.Touch = false;
                PostHide();
                Hidden?.Invoke(this);
            });
    }

    public void ShowInstantly()
    {
        EndTransition();
        PreShow();
        IsVisible = true;
        IsTransitioning = false;
        CanvasGroup.Touch = true;
        ShowInstantlyInternal();
        PostShow();
    }

    public void HideInstantly()
    {
        EndTransition();
        PreHide();
        IsVisible = false;
        IsTransitioning = false;
        HideInstantlyInternal();
        PostHide();
    }

    public void GainFocus()
    {
        HasFocus = true;
        SubscribeToEvents();
        GainFocusInternal();
    }

    public void LoseFocus()
    {
        HasFocus = false;
        UnSubscribeToEvents();
        LoseFocusInternal();
    }

    public void Tick(float deltaTime)
    {
        if (IsVisible)
        {
            VisibleElapsedTime += deltaTime;
            TickInternal(deltaTime);
        }
    }

    public void OnBackButtonClicked() => OnBackButtonClickedInternal();

    public void OnCloseButtonClicked() => OnCloseButtonClickedInternal();

    /// <summary>Puts the menu at a place among the others. The canvases in it keep theirs relative to it.</summary>
    public void ChangeSortOrder(int order)
    {
        var shift = order - Canvas.Order;
        Canvas.HasOwnOrder = true;
        Canvas.Order = order;
        foreach (var nested in Object.GetAllBelow<Canvas>(includeInactive: true))
        {
            if (nested != Canvas && nested.HasOwnOrder)
            {
                nested.Order += shift;
            }
        }
    }

    /// <summary>What it listens to may outlive its scene.</summary>
    protected override void OnDestroy() => UnSubscribeToEvents();

    /// <summary>How the menu comes: by default it fades in.</summary>
    protected virtual Sequence ShowInternal() => UIAnimations.FadeIn(CanvasGroup);

    protected virtual Sequence HideInternal() => UIAnimations.FadeOut(CanvasGroup);

    protected virtual void ShowInstantlyInternal()
    {
        CanvasGroup.Alpha = 1;
        Object.Active = true;
    }

    protected virtual void HideInstantlyInternal()
    {
        CanvasGroup.Alpha = 0;
        Object.Active = false;
    }

    protected virtual void InitializeInternal()
    {
    }

    protected virtual void DisposeInternal()
    {
    }

    protected virtual void SubscribeToEventsInternal()
    {
    }

    protected virtual void UnSubscribeToEventsInternal()
    {
    }

    protected virtual void OnBackButtonClickedInternal()
    {
    }

    protected virtual void OnCloseButtonClickedInternal()
    {
    }

    /// <summary>Called when the menu begins to show: the moment to bring its contents up to date.</summary>
    protected virtual void PreShow()
    {
    }

    protected virtual void PostShow()
    {
    }

    protected virtual void PreHide()
    {
    }

    protected virtual void PostHide()
    {
    }

    protected virtual void TickInternal(float deltaTime)
    {
    }

    protected virtual void GainFocusInternal()
    {
    }

    protected virtual void LoseFocusInternal()
    {
    }

    /// <summary>Tells whoever has opened the menu that it can go.</summary>
    protected void AskToClose() => CloseButtonClicked?.Invoke(this);

    // A show or hide that went on would undo what is done instantly. Whoever waits for it still hears of its end, and may begin another.
    private void EndTransition()
    {
        while (Transition is { IsPlaying: true })
        {
            Transition.Complete();
        }

        CanvasGroup.Interactable = true;
    }
}
