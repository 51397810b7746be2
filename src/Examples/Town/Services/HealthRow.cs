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

    public override string State => $"{Health} of {_health.GetBaseValue()}";

    public override IReadOnlyList<ServiceButton> Buttons { get; }

    /// <summary>Whoever is down and takes off what made him stronger would have less than nothing.</summary>
    private float Health => MathF.Max(0, _health.GetCurrentValue());

    private string Change(float value)
    {
        var before = Health;
        _health.AddModifier(new AddStatModifier(CharacterStatType.HP, "", value, isPermanent: false, EStatValueType.Modified));
        return $"{Health - before:+0;-0;0} health";
    }
}
