using System.Numerics;
using Gatehouse.Engine.Interface;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Tweens;
using Gatehouse.Engine.Wiring;
using Gatehouse.Framework.Presentation.Audio;
using Gatehouse.Framework.Presentation.Menus;
using Gatehouse.Prison.Menus;

namespace Gatehouse.Prison.Tutorials.Dialog;

/// <summary>Something that the deputy says, and how.</summary>
public sealed record DialogLine(string MessageKey, string MessageSheet, TutorialDialogType Type, EDialogFace Face)
{
    /// <summary>He stands where the layout has a place for him, not where he usually does.</summary>
    public bool HasOwnPlace { get; init; }
}

/// <summary>The deputy with his speech bubble. A tap anywhere lets him come to the end of his line, the next one lets him go on.</summary>
public sealed class TutorialDialog : Component, IUpdated
{
    /// <summary>The object that takes the taps.</summary>
    public const string BackgroundButton = "TutorialBackgroundButton";

    private const float HiddenY = -100;
    private const float HiddenLineY = -208;

    // In tall windows he stands behind the bottom bar, in wide ones beside it or beside the panel that takes its place.
    private static readonly Vector2 BehindBar = new(0, 184);
    private static readonly Vector2 BesideBar = new(380, 0);
    private static readonly Vector2 BesidePanel = new(-500, 0);
    private const float SecondsPerSyllable = 0.13f;

    [Field]
    private readonly int _charactersPerSecond = 40;

    [Field]
    private readonly Button _backgroundButton = null!;

    [Field]
    private readonly AlphaGroup _backgroundContainer = null!;

    [Field]
    private readonly AlphaGroup _lineContainer = null!;

    [Field]
    private readonly TutorialMessageWidget[] _messageWidgets = [];

    /// <summary>The deputy and his words.</summary>
    [Field]
    private readonly Rectangle _stage = null!;

    /// <summary>Shows the deputy.</summary>
    [Field]
    private readonly AlphaGroup _renderTexture = null!;

    [Field]
    private readonly Vector2 _simpleDialogRenderTexturePosition = default;

    [Field]
    private readonly Vector2 _necesityDialogRenderTexturePosition = default;

    [Inject]
    private readonly UICharacterDisplayer _characterDisplayer = null!;

    [Inject]
    private readonly SoundService _sounds = null!;

    [Inject]
    private readonly PrisonMainMenu _mainMenu = null!;

    [Inject]
    private readonly Canvases _canvases = null!;

    private TutorialMessageWidget? _currentMessageWidget;
    private Sequence? _change;
    private bool _canContinue;
    private Action? _onLineDismissed;
    private EDialogFace _face;
    private float _silence;
    private bool _wasMouthOpen;
    private bool _isWide;

    /// <param name="line">Takes the place of the last one.</param>
    /// <param name="onLineDismissed">Called when the player has read it.</param>
    public void Show(DialogLine line, Action onLineDismissed)
    {
        var change = BeginChange();
        _onLineDismissed = onLineDismissed;
        if (Object.Active)
        {
            // Who goes to another place does so unseen: there, the bubble hides where his picture ends.
            var staysPut = PlaceFor(line) == _renderTexture.Rectangle.AnchoredPosition;
            change.Append(_lineContainer.FadeTo(0, UIAnimations.Duration))
                .Join(_renderTexture.FadeTo(staysPut ? 1 : 0, UIAnimations.Duration))
                .Call(() => ShowLine(line))
                .Append(_lineContainer.FadeTo(1, UIAnimations.Duration))
                .Join(_renderTexture.FadeTo(1, UIAnimations.Duration));
            return;
        }

        Object.Active = true;
        _sounds.PlaySound(Sounds.DialogAppear);
        Choose(line);
        _backgroundContainer.Alpha = _lineContainer.Alpha = _renderTexture.Alpha = 0;
        change.Append(UIAnimations.AppearVertical(_backgroundContainer, HiddenY, 0))
            .Interval(UIAnimations.Duration)
            .Append(UIAnimations.AppearVertical(_lineContainer, HiddenLineY, 0))
            .Join(UIAnimations.FadeIn(_renderTexture))
            .Call(() => ShowLine(line));
    }

    public void Hide(Action onFinished) =>
        BeginChange()
            .Call(() => _sounds.PlaySound(Sounds.DialogDisappear))
            .Append(UIAnimations.DisappearVertical(_lineContainer, 0, HiddenLineY))
            .Join(UIAnimations.FadeOut(_renderTexture))
            .Append(UIAnimations.DisappearVertical(_backgroundContainer, 0, HiddenY))
            .Call(() => Object.Active = false)
            .Call(onFinished);

    public void HideInstantly()
    {
        _change?.Kill();
        Object.Active = false;
    }

    /// <summary>He speaks for as long as his letters appear, and moves when the window takes another shape.</summary>
    public void Update(float seconds)
    {
        if (_isWide != _canvases.IsWide)
        {
            PlaceStage();
        }

        _silence += seconds;
        if (_silence >= SecondsPerSyllable && _currentMessageWidget is { IsWriting: true })
        {
            _silence = 0;
            _wasMouthOpen = !_wasMouthOpen;
            _sounds.PlaySound(!_wasMouthOpen ? Sounds.DialogMouthClosed : _face switch
            {
                EDialogFace.Face3 => Sounds.DialogSmile,
                EDialogFace.Face4 => Sounds.DialogShy,
                EDialogFace.Face5 => Sounds.DialogAngry,
                _ => Sounds.DialogMouthOpened,
            });
        }
    }

    protected override void OnCreate() => _backgroundButton.Clicked += Continue;

    /// <summary>Nobody can go on while something moves.</summary>
    private Sequence BeginChange()
    {
        _change?.Complete();
        _canContinue = false;
        return _change = new Sequence().For(this);
    }

    private void ShowLine(DialogLine line)
    {
        Choose(line);
        _currentMessageWidget!.ShowLine(line.MessageKey, line.MessageSheet, _charactersPerSecond);
        _canContinue = true;
    }

    private void Choose(DialogLine line)
    {
        _currentMessageWidget = Array.Find(_messageWidgets, widget => widget.Type == line.Type) ?? _messageWidgets[0];
        foreach (var widget in _messageWidgets)
        {
            widget.Object.Active = widget == _currentMessageWidget;
        }

        PlaceStage();
        _face = line.Face;
        _characterDisplayer.SetFace(_face);
        _renderTexture.Rectangle.AnchoredPosition = PlaceFor(line);
    }

    private Vector2 PlaceFor(DialogLine line) => line.HasOwnPlace ? _necesityDialogRenderTexturePosition : _simpleDialogRenderTexturePosition;

    private void PlaceStage()
    {
        _isWide = _canvases.IsWide;
        _stage.AnchoredPosition = (_isWide, _mainMenu.HasBottomBar) switch
        {
            (true, true) => BesideBar,
            (true, false) => BesidePanel,
            (false, true) => BehindBar,
            _ => Vector2.Zero,
        };
    }

    private void Continue()
    {
        if (_canContinue && !_currentMessageWidget!.TryComplete())
        {
            _canContinue = false;
            _onLineDismissed?.Invoke();
        }
    }
}
