using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Wiring;
using Gatehouse.Framework.Presentation.Menus;

namespace Gatehouse.Examples.Town.Services;

/// <summary>A plain page on which each service without a screen of its own can be tried.</summary>
public sealed class ServicesMenu : Menu
{
    /// <summary>Copied for each service.</summary>
    [Field]
    private readonly ServiceRowView _row = null!;

    [Inject]
    private readonly IEnumerable<ServiceRow> _services = null!;

    [Inject]
    private readonly SceneService _scenes = null!;

    protected override void InitializeInternal()
    {
        foreach (var service in _services.OrderBy(service => service.Order).ThenBy(service => service.Title, StringComparer.Ordinal))
        {
            var row = _scenes.Instantiate(_row.Object, _row.Object.Parent);
            row.Active = true;
            row.Get<ServiceRowView>()!.Show(service);
        }

        _row.Object.Active = false;
    }
}
