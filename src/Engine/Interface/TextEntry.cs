/*
 * Passes the player's input to a TextEditing, which holds the text and the caret, and copies both
 * into the child parts through Show. A click gives focus, as does typing when TakesAllTyping is
 * set, and Update hands input on only while there is focus. Within one update Changed comes before
 * Ended, so listeners to Ended get the finished text.
 */
using System.Numerics;
using Gatehouse.Engine.Input;
using Gatehouse.Engine.Interface.Pointing;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Wiring;

namespace Gatehouse.Engine.Interface;

/// <summary>
/// A line that the player types into, once touched. Its parts are the label "Text", the label "Hint", which shows while
/// there is no text, and the "Caret".
/// </summary>
public sealed class TextEntry : InterfacePart, IPointerClick, IUpdated
{
    private const double BlinkTime = 0.5;

    private readonly TextEditing _editing = new();
    private double _shownSince;

    /// <summary>Told of each letter.</summary>
    public event Action<string>? Changed;

    /// <summary>Told when the player is done: by the enter key, or by touching something else.</summary>
    public event Action<string>? Ended;

    [Field]
    public string Text
    {
        get => _editing.Text;
        // Setting the text from code refreshes the parts but does not raise Changed; only typing
        // in Update does.
        set
        {
            _editing.Text = value;
            Show();
        }
    }

    [Field]
    public int MaximumLength
    {
        get => _editing.MaximumLength;
        set => _editing.MaximumLength = value;
    }

    /// <summary>Takes what is typed also while nobody has touched it.</summary>
    [Field]
    public bool TakesAllTyping { get; set; }

    public bool HasFocus { get; private set; }

    [Inject]
    internal PlayerInput? Input { get; private set; }

    [Inject]
    internal IClock? Clock { get; private set; }

    private Label? Label => Object.Find("Text")?.Get<Label>();

    public void OnPointerClick(PointerEvent pointer)
    {
        if (AlphaGroup.LetsReact(Object))
        {
            HasFocus = true;
            // Without a label there is nothing to measure the touch against, so the caret goes to
            // the end.
            _editing.Caret = Label is { } label ? label.CharacterAt(label.Rectangle.FromScreen(pointer.Position)) : _editing.Text.Length;
            _shownSince = Clock!.Time;
            Show();
        }
    }

    public void Update(float seconds)
    {
        if (Input is null)
        {
            return;
        }

        // Blanks alone don't take the focus. The caret goes to the end before Follow runs below,
        // so the input that woke the entry is applied there in the same update.
        if (TakesAllTyping && !HasFocus && (!string.IsNullOrWhiteSpace(Input.TypedText) || Input.WasTyped(Key.Backspace)))
        {
            (HasFocus, _editing.Caret) = (true, Text.Length);
        }

        if (!HasFocus)
        {
            return;
        }

        var before = _editing.Caret;
        var hasChanged = _editing.Follow(Input);
        // Restarting the blink keeps the caret visible while it moves or the text changes.
        if (hasChanged || before != _editing.Caret)
        {
            _shownSince = Clock!.Time;
        }

        Show();
        if (hasChanged)
        {
            Changed?.Invoke(Text);
        }

        if (Input.WasPressed(Key.Enter) || Input.WasPressed(Key.Escape)
            || (Input.Primary.WasPressed() && !Rectangle.Contains(Input.Primary.Position)))
        {
            // Focus goes first, so Show hides the caret and listeners to Ended find HasFocus
            // already false.
            HasFocus = false;
            Show();
            Ended?.Invoke(Text);
        }
    }

    protected override void OnActivate()
    {
        base.OnActivate();
        Show();
    }

    protected override void OnDeactivate()
    {
        base.OnDeactivate();
        // Losing focus this way does not raise Ended.
        HasFocus = false;
    }

    private void Show()
    {
        if (!IsActive || Label is not { } label)
        {
            return;
        }

        label.Text = Text;
        if (Object.Find("Hint") is { } hint)
        {
            hint.Active = Text.Length == 0;
        }

        if (Object.Find("Caret") is { } caret)
        {
            // Visible for the first half of each second since the last restart: 1.2 s leaves 0.2,
            // shown; 1.7 s leaves 0.7, hidden.
            caret.Active = HasFocus && (Clock!.Time - _shownSince) % (2 * BlinkTime) < BlinkTime;
            if (caret.Active)
            {
                var place = Rectangle.Of(caret);
                place.AnchoredPosition = new Vector2(label.Rectangle.OffsetMin.X, 0f) + label.PlaceOf(_editing.Caret);
            }
        }
    }
}
