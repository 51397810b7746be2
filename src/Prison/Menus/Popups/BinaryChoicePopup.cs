/*
 * Puts a question and returns the answer as a task: true for accept, false for cancel, null if the
 * menu is closed without either or another question takes its place. Ask fills the labels and
 * starts a new task, Answer notes the choice and closes the menu, and PostHide completes the task.
 */
using Gatehouse.Engine.Interface;
using Gatehouse.Engine.Interface.Pointing;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Wiring;

namespace Gatehouse.Prison.Menus.Popups;

/// <summary>A question with two answers.</summary>
public sealed class BinaryChoicePopup : PrisonMenu
{
    [Field]
    private readonly TextLocalize _titleLabel = null!;

    [Field]
    private readonly TextLocalize _descriptionLabel = null!;

    [Field]
    private readonly TextLocalize _acceptLabel = null!;

    [Field]
    private readonly TextLocalize _cancelLabel = null!;

    [Field]
    private readonly Button _cancelButton = null!;

    [Inject]
    private readonly PointerDispatch _pointers = null!;

    private TaskCompletionSource<bool?> _asked = new();
    private bool? _answer;

    /// <summary>Takes the place of a question that is still open.</summary>
    internal Task<bool?> Ask(string titleKey, string descriptionKey, string acceptKey, string cancelKey)
    {
        _titleLabel.Localize(titleKey);
        _descriptionLabel.Localize(descriptionKey);
        _acceptLabel.Localize(acceptKey);
        _cancelLabel.Localize(cancelKey);
        // Whoever awaits the former question gets null now, before its source is replaced and can
        // no longer be reached. If it was already answered, TrySetResult does nothing, where
        // SetResult would throw.
        _asked.TrySetResult(null);
        (_asked, _answer) = (new TaskCompletionSource<bool?>(), null);
        _pointers.WithdrawPressed();
        return _asked.Task;
    }

    protected override void InitializeInternal()
    {
        base.InitializeInternal();
        AcceptButton!.Clicked += () => Answer(true);
        _cancelButton.Clicked += () => Answer(false);
    }

    protected override void PostHide() => _asked.TrySetResult(_answer);

    private void Answer(bool accepted)
    {
        _answer = accepted;
        _pointers.WithdrawPressed();
        OnCloseButtonClicked();
    }
}
