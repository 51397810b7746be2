using Gatehouse.Engine.Input;
using Gatehouse.Engine.Interface.Pointing;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Wiring;
using Gatehouse.Framework.Presentation.Menus;

namespace Gatehouse.Framework.Startup.Screens;

/// <summary>
/// Stands in for a window that the platform would open above the game. While it is there, nothing else gets what the player does.
/// </summary>
public abstract class PlatformSheet : Menu, IPointerFilter, IUpdated
{
    [Inject]
    private readonly PointerDispatch _pointers = null!;

    [Inject]
    private readonly PlayerInput _input = null!;

    [Inject]
    private readonly RestartManager _restartManager = null!;

    private TaskCompletionSource<bool?>? _asked;
    private bool? _answer;

    /// <summary>Ends when the sheet can ask the next question. There is no answer when the game begins anew.</summary>
    protected Task<bool?> LastAnswer => _asked?.Task ?? Task.FromResult<bool?>(null);

    public void Update(float seconds)
    {
        Tick(seconds);
        if (_pointers.Filter == this && _input.WasPressed(Key.Escape))
        {
            OnCloseButtonClicked();
        }
    }

    public bool IsClickable(SceneObject? target, bool pressed, bool released, out bool isMain)
    {
        isMain = true;
        return target is not null;
    }

    public void ClickHandled()
    {
    }

    public void ClickUnhandled()
    {
    }

    /// <returns>Whether the player has said yes. It comes when the sheet has gone.</returns>
    protected async Task<bool> Ask()
    {
        Initialize();
        _pointers.AddFilter(this);
        (_asked, _answer) = (new TaskCompletionSource<bool?>(), null);
        Show();
        SubscribeToEvents();

        // At once: until the next frame, a press could still close the menu that waits for the answer.
        Object.Active = CanvasGroup.Touch = true;
        return await _asked.Task == true;
    }

    protected void Answer(bool answer)
    {
        // The sheet begins to go a moment later. Only the first answer counts.
        if (IsVisible && _answer is null)
        {
            _answer = answer;
            Hide();
        }
    }

    protected override void OnCloseButtonClickedInternal() => Answer(false);

    protected override void PostHide()
    {
        UnSubscribeToEvents();
        _pointers.RemoveFilter(this);
        _asked?.TrySetResult(_answer);
    }

    protected override void OnCreate() => _restartManager.Restarting += Withdraw;

    protected override void OnDestroy()
    {
        _restartManager.Restarting -= Withdraw;

        // Its game may end before the player has answered.
        _pointers.RemoveFilter(this);
    }

    private void Withdraw()
    {
        if (!LastAnswer.IsCompleted)
        {
            HideInstantly();
        }
    }
}
