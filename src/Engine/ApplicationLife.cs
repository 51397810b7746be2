using Gatehouse.Engine.Logging;

namespace Gatehouse.Engine;

/// <summary>Tells when the program loses the focus, is minimised, or quits. Each notice comes once for a change.</summary>
public sealed class ApplicationLife
{
    private bool _focusSeen = true;
    private volatile bool _quitWanted;

    /// <summary>True when the window got the focus, false when another one has it.</summary>
    public event Action<bool>? FocusChanged;

    /// <summary>True when the program was minimised, false when it is back.</summary>
    public event Action<bool>? PauseChanged;

    /// <summary>Everything that saves does it now.</summary>
    public event Action? Quitting;

    /// <summary>Somebody wants to see this address outside the program.</summary>
    internal event Action<Uri>? AddressWanted;

    /// <summary>The player is to be reminded of something, by a title and a text. Told on whichever thread it happens.</summary>
    internal event Action<string, string>? ReminderWanted;

    public bool HasFocus { get; private set; } = true;

    public bool IsPaused { get; private set; }

    public bool IsQuitting { get; private set; }

    /// <summary>Somebody asked the program to end; the host does so after this frame.</summary>
    public bool QuitWanted => _quitWanted;

    /// <summary>Can be called from any thread.</summary>
    public void Quit() => _quitWanted = true;

    /// <summary>Shows a page or begins a mail outside the program. Without a window it is only noted.</summary>
    public void OpenAddress(string address)
    {
        if (!Uri.TryCreate(address, UriKind.Absolute, out var target) || target.Scheme is not ("https" or "http" or "mailto"))
        {
            Log.Warning($"\"{address}\" is no address of a page or a mail");
            return;
        }

        Log.Info($"Opening {target.Scheme}:{target.Host}");
        AddressWanted?.Invoke(target);
    }

    /// <summary>Shows a notice of the desktop. Where there is none it is only noted. Can be called from any thread.</summary>
    public void Remind(string title, string text)
    {
        Log.Info($"Notice: {title}. {text}");
        ReminderWanted?.Invoke(title, text);
    }

    /// <summary>What the window says of the focus; told in the next frame.</summary>
    internal void SetFocus(bool focus) => _focusSeen = focus;

    /// <summary>Gives the notices that this frame owes.</summary>
    internal void Tell()
    {
        if (HasFocus != _focusSeen)
        {
            HasFocus = _focusSeen;
            TellAll(FocusChanged, listener => listener(HasFocus));
        }
    }

    /// <summary>Told at once: no frame follows while the program is minimised.</summary>
    internal void SetPaused(bool paused)
    {
        if (IsPaused != paused)
        {
            IsPaused = paused;
            TellAll(PauseChanged, listener => listener(paused));
        }
    }

    internal void SetQuitting()
    {
        if (!IsQuitting)
        {
            IsQuitting = true;
            TellAll(Quitting, static listener => listener());
        }
    }

    // One listener that fails must not keep the next one from saving.
    private static void TellAll<T>(T? listeners, Action<T> tell)
        where T : Delegate
    {
        foreach (var listener in Delegate.EnumerateInvocationList(listeners))
        {
            try
            {
                tell(listener);
            }
            catch (Exception error)
            {
                Log.Exception(error);
            }
        }
    }
}
