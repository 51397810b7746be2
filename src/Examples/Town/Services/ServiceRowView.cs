using Gatehouse.Engine.Interface;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Waiting;
using Gatehouse.Engine.Wiring;

namespace Gatehouse.Examples.Town.Services;

/// <summary>Shows a service with its buttons, and what came of the last one.</summary>
public sealed class ServiceRowView : Component, IUpdated
{
    private ServiceRow? _service;
    private Task<string> _answer = Task.FromResult("");

    [Field]
    private readonly Image _icon = null!;

    [Field]
    private readonly Label _title = null!;

    [Field]
    private readonly Label _state = null!;

    [Field]
    private readonly Label _result = null!;

    /// <summary>Copied for each thing to try.</summary>
    [Field]
    private readonly Button _button = null!;

    [Inject]
    private readonly Sprites _sprites = null!;

    [Inject]
    private readonly SceneService _scenes = null!;

    public void Show(ServiceRow service)
    {
        _service = service;
        (_icon.Sprite, _title.Text) = (_sprites.Find(service.Icon), service.Title);
        foreach (var (caption, press) in service.Buttons)
        {
            var button = _scenes.Instantiate(_button.Object, _button.Object.Parent);
            button.Active = true;
            button.Find("Content/Caption")!.Get<Label>()!.Text = caption;
            button.Get<Button>()!.Clicked += () => Press(press).Forget();
        }

        _button.Object.Active = false;
    }

    public void Update(float seconds) => _state.Text = _service?.State ?? "";

    /// <summary>An answer is out of date when the player comes back.</summary>
    protected override void OnDeactivate() => _result.Text = "";

    private async Task Press(Func<Task<string>> press)
    {
        // A double click shall not ask twice.
        if (_answer.IsCompleted)
        {
            _result.Text = "…";
            _answer = press();
            _result.Text = await _answer.WaitAsync(Lifetime);
        }
    }
}
