using Gatehouse.Engine;
using Gatehouse.Engine.Input;
using Gatehouse.Engine.Logging;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Wiring;
using Gatehouse.Framework.Backend.Accounts;
using Gatehouse.Framework.Data.Models;
using Gatehouse.Framework.Foundation.Messages;
using Gatehouse.Framework.Foundation.Tasks;

namespace Gatehouse.Framework.Startup;

/// <summary>
/// Starts the game anew when it disagrees with the server, or comes back after a long time without a frame:
/// in the background, or on a computer that slept.
/// Beside that it notices when nobody has touched the game for long.
/// </summary>
public sealed class RestartManager : Component, IUpdated
{
    [Field]
    private readonly TaskManager _restartTasks = null!;

    [Field]
    private readonly TaskManager _inactivityTasks = null!;

    [Inject]
    private readonly MessageBusController _messageBus = null!;

    [Inject]
    private readonly KernelSettings _kernelSettings = null!;

    [Inject]
    private readonly UserModel _user = null!;

    [Inject]
    private readonly IClock _clock = null!;

    [Inject]
    private readonly PlayerInput _input = null!;

    [Inject]
    private readonly ApplicationLife _life = null!;

    private bool _isInactivityCheckDisabled = true;
    private DateTime _lastFrame = DateTime.MaxValue;
    private double _lastTouchTime;

    /// <summary>Whatever goes on stops here.</summary>
    public event Action? Restarting;

    /// <summary>Time in the background does not count, as while the player is sent to a shop.</summary>
    public bool IsMinimizedCheckDisabled { get; set; }

    /// <summary>Off until a task switches it on, and again after each time that it has found the player inactive.</summary>
    public bool IsInactivityCheckDisabled
    {
        get => _isInactivityCheckDisabled;
        set
        {
            _isInactivityCheckDisabled = value;
            if (!value)
            {
                _lastTouchTime = _clock.Time;
            }
        }
    }

    public void Restart()
    {
        IsMinimizedCheckDisabled = false;
        IsInactivityCheckDisabled = true;
        Restarting?.Invoke();
        _restartTasks.StartTasks();
    }

    public void Update(float seconds)
    {
        var pause = _clock.UtcNow - _lastFrame;
        _lastFrame = _clock.UtcNow;
        if (pause.TotalSeconds >= _kernelSettings.MaxMinimizedDuration && !IsMinimizedCheckDisabled)
        {
            Restart();
        }

        if (IsInactivityCheckDisabled)
        {
            return;
        }

        var pointer = _input.Primary;
        if (pointer.WasPressed() || pointer.WasReleased())
        {
            _lastTouchTime = _clock.Time;
        }
        else if (!pointer.IsHeld() && !_user.IsTutorialRunning && _clock.Time - _lastTouchTime >= _kernelSettings.MaxInactivityDuration)
        {
            IsInactivityCheckDisabled = true;
            _inactivityTasks.StartTasks();
        }
    }

    protected override void OnCreate()
    {
        _messageBus.SubscribeToGlobalBus<SyncErrorEvent>(OnSyncError);
        _life.PauseChanged += OnPauseChanged;
    }

    protected override void OnDestroy()
    {
        _messageBus.UnSubscribeFromGlobalBus<SyncErrorEvent>(OnSyncError);
        _life.PauseChanged -= OnPauseChanged;
    }

    private void OnSyncError(SyncErrorEvent error)
    {
        Log.Error("Sync Error event received");
        Restart();
    }

    private void OnPauseChanged(bool isPaused) => _lastTouchTime = _clock.Time;
}
