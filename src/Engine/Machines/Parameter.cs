using Gatehouse.Engine.Scenes;

namespace Gatehouse.Engine.Machines;

/// <summary>A value of an action that data gives as it is, or as "$name" of one of the machine's variables.</summary>
public readonly struct Parameter<T> : IParameter
{
    private readonly T? _value;
    private readonly string? _path;
    private readonly int _variable;

    private Parameter(T? value, string? path, int variable) => (_value, _path, _variable) = (value, path, variable);

    /// <summary>The value that data gives, when it names no variable.</summary>
    public T? Constant => _value;

    /// <summary>The path that data gives for a scene object.</summary>
    public string? Path => _path;

    Type IParameter.ValueType => typeof(T);

    public static implicit operator Parameter<T>(T value) => new(value, null, 0);

    /// <summary>The value for this machine. A scene object is found from the one that carries the machine.</summary>
    public T? In(StateMachine machine)
    {
        var value = _variable > 0 ? Variable(machine).Value
            : _path is not null ? (T?)(object?)machine.Object.Find(_path)
            : _value;
        return value is SceneObject { IsDestroyed: true } ? default : value;
    }

    /// <summary>Passes a value on to later states, when data names a variable for it.</summary>
    public void Set(StateMachine machine, T value)
    {
        if (_variable > 0)
        {
            Variable(machine).Value = value;
        }
    }

    IParameter IParameter.FromVariable(int index) => new Parameter<T>(default, null, index + 1);

    IParameter IParameter.FromValue(object? value) =>
        typeof(T) == typeof(SceneObject) ? new Parameter<T>(default, (string?)value, 0) : new Parameter<T>((T?)value, null, 0);

    private MachineVariable<T> Variable(StateMachine machine) => (MachineVariable<T>)machine.Variables[_variable - 1];
}

/// <summary>What reading a file needs to know of a <see cref="Parameter{T}"/>.</summary>
internal interface IParameter
{
    Type ValueType { get; }

    IParameter FromVariable(int index);

    IParameter FromValue(object? value);
}
