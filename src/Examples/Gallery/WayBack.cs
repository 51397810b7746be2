using Gatehouse.Engine.Input;
using Gatehouse.Engine.Interface;
using Gatehouse.Engine.Interface.Pointing;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Wiring;
using Gatehouse.Examples.Town;
using Gatehouse.Framework.Startup.Screens;

namespace Gatehouse.Examples.Gallery;

/// <summary>Leads back to where one came from: by its button or the escape key, which closes an open screen first.</summary>
public sealed class WayBack : Component, IUpdated
{
    [Field]
    private readonly string _scene = "";

    [Field]
    private readonly Button _button = null!;

    [Inject]
    private readonly PlayerInput _input = null!;

    [Inject]
    private readonly PointerDispatch _pointers = null!;

    [Inject]
    private readonly SceneService _scenes = null!;

    public void Update(float seconds)
    {
        // A sheet that lies above everything takes the key for itself.
        if (_input.WasPressed(Key.Escape) && _pointers.Filter is not PlatformSheet
            && _scenes.Find<ExampleUISystem>()?.CloseScreen() != true)
        {
            _button.Click();
        }
    }

    protected override void OnStart() => _button.Clicked += () => _scenes.Open(_scene);
}
