using Gatehouse.Engine.Interface;
using Gatehouse.Engine.Scenes;

namespace Gatehouse.Prison.Menus.Popups;

/// <summary>A message for the player.</summary>
public sealed class LabelPopup : PrisonMenu
{
    [Field]
    private readonly TextLocalize _titleLabel = null!;

    [Field]
    private readonly TextLocalize _descriptionLabel = null!;

    private TaskCompletionSource _told = new();

    /// <summary>Takes the place of a message that is still open. Both end as soon as the player closes it, however he does it.</summary>
    internal Task Tell(string titleKey, string descriptionKey)
    {
        _titleLabel.Localize(titleKey);
        _descriptionLabel.Localize(descriptionKey);
        if (_told.Task.IsCompleted)
        {
            _told = new TaskCompletionSource();
        }

        return _told.Task;
    }

    protected override void OnCloseButtonClickedInternal()
    {
        base.OnCloseButtonClickedInternal();
        _told.TrySetResult();
    }
}
