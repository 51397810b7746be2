namespace Gatehouse.Framework.Metagame.Stats;

/// <summary>Adds a share of another stat to the same layer, in whole numbers.</summary>
public sealed class RatioBasedLinker(IStat stat, EStatValueType valueType, float ratio)
{
    public EStatValueType ValueType => valueType;

    public int Value => (int)(stat.GetValue(valueType) * ratio);
}
