using Gatehouse.Engine.Interface;
using Gatehouse.Engine.Scenes;

namespace Gatehouse.Examples.Gallery;

/// <summary>Shows one of several names, with a button to each side for its neighbours.</summary>
public sealed class Stepper : Component
{
    private IReadOnlyList<string> _names = [];
    private int _index;

    [Field]
    private readonly Button _back = null!;

    [Field]
    private readonly Button _next = null!;

    [Field]
    private readonly Label _caption = null!;

    /// <summary>Told the name that the player chose.</summary>
    public event Action<string>? Changed;

    public void Show(IReadOnlyList<string> names, string chosen)
    {
        _names = names;
        _index = Math.Max(0, names.ToList().IndexOf(chosen));
        _caption.Text = chosen[(chosen.LastIndexOf('/') + 1)..];
    }

    protected override void OnCreate()
    {
        _back.Clicked += () => Step(-1);
        _next.Clicked += () => Step(1);
    }

    private void Step(int way)
    {
        if (_names.Count > 0)
        {
            Changed?.Invoke(_names[(_index + way + _names.Count) % _names.Count]);
        }
    }
}
