using Gatehouse.Framework.Metagame.Characters;
using Gatehouse.Framework.Metagame.Stats;

namespace Gatehouse.Examples.Town.Services;

/// <summary>Hurts and heals the main character. However often, his health stays between nothing and what it can be.</summary>
public sealed class HealthRow : ServiceRow
{
    private readonly IStat _health;

    public HealthRow(CharacterWarehouse characters)
    {
        _health = new MaxAndMinStatLockerDecorator(characters.MainCharacter?.Stats.GetStat(CharacterStatType.HP) ?? Stat.NullStat);
        Buttons = [new("Take a blow", () => Change(-30)), new("Rest", () => Change(50))];
    }

    public override string Title => "Health";

    public override string Icon => "icon_hp";

    public override string State => $"{_health.GetCurrentValue()} of {_health.GetBaseValue()}";

    public override IReadOnlyList<ServiceButton> Buttons { get; }

    private string Change(float value)
    {
        var before = _health.GetCurrentValue();
        _health.AddModifier(new AddStatModifier(CharacterStatType.HP, "", value, isPermanent: false, EStatValueType.Modified));
        return $"{_health.GetCurrentValue() - before:+0;-0;0} health";
    }
}
