using Gatehouse.Engine;
using Gatehouse.Engine.Wiring;
using Gatehouse.Framework.Foundation.Formatting;
using Gatehouse.Framework.Foundation.Messages;

namespace Gatehouse.Framework.Backend.Client;

/// <summary>The game server's clock: its time at the last login, and what this device has counted since. All times are whole Unix seconds.</summary>
public sealed class ServerTimeController(IClock clock, MessageBusController messageBus) : ITickable
{
    private int _serverReferenceTime;
    private int _localTimeWhenReferenceSetted;
    private float _timeElapsed;

    public int ServerReferenceTime
    {
        get => _serverReferenceTime;
        set => (_serverReferenceTime, _localTimeWhenReferenceSetted) = (value, LocalTime);
    }

    public int Time => GetServerTimestamp();

    private int LocalTime => clock.UtcNow.ToTimestamp();

    public int GetDelta() => LocalTime - _localTimeWhenReferenceSetted;

    public int GetServerTimestamp() => _serverReferenceTime + GetDelta();

    public DateTime GetServerTime() => DateTime.UnixEpoch.AddSeconds(GetServerTimestamp());

    /// <summary>This device's distance from UTC in hours, without what is left of the last one.</summary>
    public int GetHoursDifferenceWithServer() => clock.TimeZone.GetUtcOffset(clock.UtcNow).Hours;

    public void Tick(float seconds)
    {
        if (_timeElapsed < 1)
        {
            _timeElapsed += seconds;
            return;
        }

        _timeElapsed--;
        messageBus.Notify(new SecondElapsedEvent(GetServerTimestamp()));
    }
}

/// <summary>About a second has passed since the last one. What counts down shows its new value.</summary>
public readonly record struct SecondElapsedEvent(int Time) : IMessageBusEvent;
