using Gatehouse.Engine.Interface;
using Gatehouse.Engine.Scenes;
using Gatehouse.Framework.Data.Buildings;

namespace Gatehouse.Examples.Town.Buildings;

/// <summary>A building in the sandbox's list.</summary>
public sealed class BuildingCellView : ListCell
{
    private BuildingDynamicModel? _building;

    [Field]
    private readonly Label _text = null!;

    /// <summary>What kind of building it is.</summary>
    [Field]
    private readonly Label _template = null!;

    [Field]
    private readonly Button _button = null!;

    /// <summary>Told the building when the player chooses it.</summary>
    public Action<BuildingDynamicModel>? Clicked { get; set; }

    public void SetData(BuildingDynamicModel building) =>
        (_building, _text.Text, _template.Text) = (building, $"Building {building.Id}", building.TemplateId);

    protected override void OnCreate() => _button.Clicked += () => Clicked?.Invoke(_building!);

    protected override void OnDeactivate() => Clicked = null;
}
