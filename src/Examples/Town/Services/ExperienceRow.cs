using Gatehouse.Framework.Metagame.Characters;

namespace Gatehouse.Examples.Town.Services;

/// <summary>Shows what the main character has learned from building.</summary>
public sealed class ExperienceRow(CharacterWarehouse characters) : ServiceRow
{
    public override string Title => "Experience";

    public override string Icon => "icon_up";

    public override string State => characters.MainCharacter is { Template: var template, Data: { Level.Value: var level, Xp.Value: var experience } }
        ? $"{template.Name}, level {level}, {(level < template.MaxLevel ? $"{experience} of {template.ExperienceRequired[level + 1]}" : "the highest")}"
        : "";

    public override IReadOnlyList<ServiceButton> Buttons => [];
}
