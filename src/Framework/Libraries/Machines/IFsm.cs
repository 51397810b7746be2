namespace Gatehouse.Framework.Libraries.Machines;

/// <summary>One machine of a tree of state machines.</summary>
public interface IFsm
{
    string Name { get; }

    /// <summary>The name of the first enabled machine below, or "Main".</summary>
    string FsmEnabled { get; }

    IFsm? Parent { get; }

    bool IsEnabled { get; }

    void Initialize();

    void Dispose();

    void Tick(float deltaTime);

    void Enable();

    void Disable();

    /// <summary>Tells the machine, and those below it, whom they drive.</summary>
    void SetReferences(object controller);

    /// <summary>The event goes to the deepest enabled machine.</summary>
    void SendEvent(string eventName);

    void SetGlobalFloat(string parameterName, float value);

    void SetGlobalInt(string parameterName, int value);

    void SetGlobalString(string parameterName, string value);

    void SetGlobalBool(string parameterName, bool value);

    void SetFloat(string parameterName, float value);

    void SetInt(string parameterName, int value);

    void SetString(string parameterName, string value);

    void SetBool(string parameterName, bool value);

    float GetFloat(string parameterName);

    int GetInt(string parameterName);

    string GetString(string parameterName);

    bool GetBool(string parameterName);
}
