using Gatehouse.Prison.Data;

namespace Gatehouse.Prison.People;

/// <summary>What has become of one person.</summary>
public class PeopleModel(int id, PeopleType type, PeopleStaticModel template)
{
    public int Id => id;

    public PeopleType Type => type;

    public PeopleStaticModel Template => template;

    /// <summary>What is left for the present fight.</summary>
    public float CurrentHealth { get; private set; } = template.MaxHealth;

    public bool IsDead => CurrentHealth <= 0f;

    /// <summary>What one hit of a combo takes.</summary>
    public float AttackDamage => template.ComboDuration * template.Dps / Math.Max(1, template.Combo);

    public void ApplyDamage(float damage) => CurrentHealth = Math.Max(0f, CurrentHealth - damage);

    public void RestoreHealth() => CurrentHealth = template.MaxHealth;
}
