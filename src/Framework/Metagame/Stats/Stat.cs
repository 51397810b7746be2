/*
 * Computes a stat as three stacked values, one for each EStatValueType. A change goes into its own
 * layer, and then Rebuild copies each higher layer from the one below and applies its kept
 * modifiers and linkers again. The result of the top layer goes to _current, which feeds
 * ValueChanged and OnValueDecreased. Whoever alters _values through Change must let Rebuild
 * follow, or listeners don't hear of it.
 */
using Gatehouse.Engine.Logging;
using R3;

namespace Gatehouse.Framework.Metagame.Stats;

/// <summary>
/// A stat in three layers. A change of one rebuilds those above it from what is kept for them: its modifiers, then its
/// linkers. Whatever else has changed those layers is over then.
/// </summary>
public sealed class Stat(CharacterStatType type, float baseValue) : IStat
{
    public static readonly IStat NullStat = new NullStat();

    /// <summary>
    /// These three arrays are indexed by the number of the layer, so their length and order must
    /// match EStatValueType.
    /// </summary>
    private readonly float[] _values = [baseValue, baseValue, baseValue];
    private readonly List<StatModifier>[] _modifiers = [[], [], []];
    private readonly List<RatioBasedLinker>[] _linkers = [[], [], []];
    private readonly ReactiveProperty<float> _current = new(baseValue);

    public CharacterStatType Type => type;

    public Observable<float> ValueChanged => _current;

    /// <summary>The last value that anybody who waits for a decrease has seen.</summary>
    public float LastValue { get; set; } = baseValue;

    public float GetValue(EStatValueType valueType) => _values[(int)valueType];

    /// <summary>
    /// For the top layer there is nothing left to rebuild, but the new value is still published.
    /// </summary>
    public void SetValue(EStatValueType valueType, float value)
    {
        _values[(int)valueType] = value;
        Rebuild(valueType + 1);
    }

    public void AddValue(EStatValueType valueType, float value) => SetValue(valueType, GetValue(valueType) + value);

    /// <summary>Those that are kept: a permanent one changes its layer once.</summary>
    public IReadOnlyList<StatModifier> GetModifiers(EStatValueType valueType) => _modifiers[(int)valueType];

    public void AddModifier(StatModifier? modifier)
    {
        if (modifier is null)
        {
            Log.Error("#Stats# Received modifier is null");
            return;
        }

        // Permanent modifiers may change the character's own layer; others may not, since that
        // layer is never rebuilt.
        if (!modifier.IsPermanent && !CanKeep(modifier.ValueType))
        {
            return;
        }

        // Applied to the layer as it stands; only those above are rebuilt, so direct changes to
        // this layer survive.
        modifier.ApplyTo(this);
        if (!modifier.IsPermanent)
        {
            _modifiers[(int)modifier.ValueType].Add(modifier);
        }

        Rebuild(modifier.ValueType + 1);
    }

    /// <summary>
    /// Works only for a modifier that was kept. A permanent one is in no list, so deleting it does
    /// nothing.
    /// </summary>
    public void DeleteModifier(StatModifier? modifier)
    {
        if (modifier is not null && _modifiers[(int)modifier.ValueType].Remove(modifier))
        {
            modifier.UnApplyFrom(this);
            Rebuild(modifier.ValueType + 1);
        }
    }

    /// <summary>
    /// Starts above the character's own value, which keeps what permanent modifiers did to it.
    /// Linkers stay and are applied again.
    /// </summary>
    public void ClearModifiers()
    {
        Array.ForEach(_modifiers, kept => kept.Clear());
        Rebuild(EStatValueType.Equipped);
    }

    public void ClearModifiers(EStatValueType valueType)
    {
        if (valueType != EStatValueType.Character)
        {
            _modifiers[(int)valueType].Clear();
            Rebuild(valueType);
        }
    }

    public IReadOnlyList<RatioBasedLinker> GetLinkers(EStatValueType valueType) => _linkers[(int)valueType];

    /// <summary>A change of the linked stat is felt when the linker's layer is rebuilt.</summary>
    public void AddLinker(RatioBasedLinker? linker)
    {
        if (linker is null)
        {
            Log.Error("#Stat# Trying to add a null linker");
        }
        else if (CanKeep(linker.ValueType))
        {
            _linkers[(int)linker.ValueType].Add(linker);
            // Added by hand, because the rebuild that follows begins one layer higher.
            AddValue(linker.ValueType, linker.Value);
        }
    }

    public void RemoveLinker(RatioBasedLinker? linker)
    {
        if (linker is null)
        {
            Log.Error("#Stat# Trying to remove a null linker");
        }
        else if (_linkers[(int)linker.ValueType].Remove(linker))
        {
            AddValue(linker.ValueType, -linker.Value);
        }
    }

    public void ClearLinkers()
    {
        // Copied first, since RemoveLinker takes entries out of the lists being walked.
        foreach (var linker in _linkers.SelectMany(kept => kept).ToList())
        {
            RemoveLinker(linker);
        }
    }

    /// <summary>
    /// Each subscriber starts from LastValue at the time of subscribing, and the current value is
    /// told at once. If LastValue is 100 and the stat fell to 70 while nobody listened, the next
    /// subscriber hears 70 immediately.
    /// </summary>
    public Observable<float> OnValueDecreased() => Observable.Defer(() =>
    {
        var last = LastValue;
        return _current.Where(value =>
        {
            var isLower = value < last;
            last = LastValue = value;
            return isLower;
        });
    });

    /// <summary>Changes one layer and nothing above it.</summary>
    internal void Change(EStatValueType valueType, float difference) => _values[(int)valueType] += difference;

    private bool CanKeep(EStatValueType valueType)
    {
        if (valueType == EStatValueType.Character)
        {
            Log.Error($"#Stats# The character's own {type} changes for good or not at all");
        }

        return valueType != EStatValueType.Character;
    }

    /// <summary>
    /// Must start at Equipped or higher, as each layer begins with the one below. With 100 in all
    /// layers, a linker worth 10 on Equipped gives 100, 110, 110; setting the character's own value
    /// to 120 then gives 120, 130, 130.
    /// </summary>
    private void Rebuild(EStatValueType first)
    {
        for (var layer = (int)first; layer < _values.Length; layer++)
        {
            _values[layer] = _values[layer - 1];
            _modifiers[layer].ForEach(modifier => modifier.ApplyTo(this));
            _linkers[layer].ForEach(linker => Change(linker.ValueType, linker.Value));
        }

        // Nobody hears of the values in between.
        _current.Value = this.GetCurrentValue();
    }
}
