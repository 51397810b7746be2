using Gatehouse.Engine.Input;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Wiring;

namespace Gatehouse.Engine.Examples;

/// <summary>Stays while examples come and go, and leads back to the gallery by the back key.</summary>
public sealed class GalleryWayBack : Component, IUpdated
{
    [Inject]
    private PlayerInput Input { get; set; } = null!;

    [Inject]
    private SceneService Scenes { get; set; } = null!;

    public void Update(float seconds)
    {
        if (Input.WasPressed(Key.Escape) && Scenes.Active?.Name != nameof(Gallery))
        {
            Scenes.Load(nameof(Gallery));
        }
    }
}
