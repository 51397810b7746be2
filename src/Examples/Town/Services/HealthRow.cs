using Gatehouse.Framework.Metagame.Characters;
using Gatehouse.Framework.Metagame.Stats;

namespace Gatehouse.Examples.Town.Services;

/// <summary>Hurts and heals the main character. However often, his health stays between nothing and what it can be.</summary>
public sealed class HealthRow(CharacterWarehouse characters) : ServiceRow
{
    public override string Title => "Health";

    public override string Icon => "icon_hp";

    public override string State => $"{Health} of {HealthStat.GetBaseValue()}";

    public override IReadOnlyList<ServiceButton> Buttons => [new("Take a blow", () => Change(-30)), new("Rest", () => Change(50))];

    /// <summary>Whoever becomes another has another health.</summary>
    private IStat HealthStat => characters.MainCharacter?.Stats.GetStat(CharacterStatType.HP) ?? Stat.NullStat;

    /// <summary>Whoever is down and takes off what made him stronger would have less than nothing.</summary>
    private float Health => MathF.Max(0, HealthStat.GetCurrentValue());

    private string Change(float value)
    {
        var before = Health;
        new MaxAndMinStatLockerDecorator(HealthStat).AddModifier(
            new AddStatModifier(CharacterStatType.HP, "", value, isPermanent: false, EStatValueType.Modified));
        return $"{Health - before:+0;-0;0} health";
    }
}
