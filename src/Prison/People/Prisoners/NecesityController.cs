using Gatehouse.Prison.World.Garbage;
using Gatehouse.Prison.World.Zones;

namespace Gatehouse.Prison.People.Prisoners;

/// <summary>One necesity of a prisoner: what he needs, from 0 to its best.</summary>
public sealed class NecesityController(NecesitySetup setup, int value, GarbageSystem garbage)
{
    /// <summary>The part of a point that has not been counted yet.</summary>
    private float _owed;

    /// <summary>The value, or the one that it is on its way to, is another one.</summary>
    public event Action<NecesityController>? Changed;

    public NecesityType Type => setup.Type;

    public int MaxValue => setup.MaxValue;

    public int Value { get; private set; } = value;

    /// <summary>What the present use of a zone leads to.</summary>
    public int? TargetValue { get; private set; }

    public bool IsBelowThreshold => Value < setup.AlertThreshold;

    /// <summary>Dirt in the prison keeps the necesity from its best.</summary>
    public void SetValue(int value)
    {
        var best = Math.Min(MaxValue, MaxValue - garbage.GetCurrentNecesityPenalty(Type));
        value = Math.Clamp(value, 0, Math.Max(0, best));
        if (value != Value)
        {
            Value = value;
            Changed?.Invoke(this);
        }
    }

    public void SetTargetValue(int? value)
    {
        TargetValue = value is { } target ? Math.Clamp(target, 0, MaxValue) : null;
        Changed?.Invoke(this);
    }

    internal void Advance(float hours, bool isRegenerating)
    {
        _owed += hours * (isRegenerating ? setup.DeltaRegenerationPerHour : setup.DeltaPerHour);
        var step = (int)MathF.Floor(_owed);
        _owed -= step;
        if (step != 0)
        {
            SetValue(Value + step);
        }
    }
}
