namespace Gatehouse.Engine.Input;

/// <summary>Tells the input service what the player's hands do. Without a window there is none, and tests feed the service.</summary>
public interface IInputDevice
{
    void Read(PlayerInput input);
}
