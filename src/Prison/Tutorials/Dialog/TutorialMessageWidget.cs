using Gatehouse.Engine.Interface;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Tweens;

namespace Gatehouse.Prison.Tutorials.Dialog;

/// <summary>The layouts of what the deputy says.</summary>
public enum TutorialDialogType
{
    Simple = 0,

    /// <summary>Somebody is angry.</summary>
    Stress1 = 1,

    /// <summary>Everybody's mood is at stake.</summary>
    Stress2 = 2,

    /// <summary>With the six necesities of everybody.</summary>
    Necesity = 3,
}

/// <summary>A speech bubble of one layout. Its text is written letter by letter.</summary>
public sealed class TutorialMessageWidget : Component
{
    [Field]
    private readonly TextLocalize _messageLabel = null!;

    [Field]
    private readonly Label _label = null!;

    /// <summary>Asks for a tap when the line is complete.</summary>
    [Field]
    private readonly SceneObject _goOn = null!;

    private Tween? _writing;

    [Field]
    public TutorialDialogType Type { get; private set; }

    public bool IsWriting => _writing is { IsPlaying: true };

    /// <summary>Begins to write. Without a speed the whole line is there at once.</summary>
    public void ShowLine(string messageKey, string sheet, int charactersPerSecond)
    {
        _writing?.Kill();
        _messageLabel.Sheet = sheet;
        _messageLabel.Localize(messageKey);
        var length = _label.CharacterCount;
        var seconds = charactersPerSecond > 0 ? (float)length / charactersPerSecond : 0f;
        OnActivate();
        _writing = Tween.To(_label, static _ => 0f, static (label, now) => label.VisibleCharacters = (int)now, length, seconds).With(Ease.Linear).Then(() => _goOn.Active = true);
    }

    /// <summary>Writes the rest of the line at once.</summary>
    /// <returns>False when there was nothing left to write.</returns>
    public bool TryComplete()
    {
        if (!IsWriting)
        {
            return false;
        }

        _writing!.Complete();
        return true;
    }

    protected override void OnActivate() => (_label.VisibleCharacters, _goOn.Active) = (0, false);
}
