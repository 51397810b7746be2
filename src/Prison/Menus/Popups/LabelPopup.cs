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

    /// <summary>Ends as soon as the player closes the message, however he does it.</summary>
    internal Task Tell(string titleKey, string descriptionKey)
    {
        _titleLabel.Localize(titleKey);
        _descriptionLabel.Localize(descriptionKey);
        _told = new TaskCompletionSource();
        return _told.Task;
    }

    protected override void OnCloseButtonClickedInternal()
    {
        base.OnCloseButtonClickedInternal();
        _told.TrySetResult();
    }
}
