using Gatehouse.Engine.Input;
using Gatehouse.Engine.Interface.Pointing;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Wiring;

namespace Gatehouse.Engine.Interface;

/// <summary>
/// Shows the chosen one of several options, and all of them when it is touched. Its parts are the label "Caption" and the
/// list "Options", whose first part is copied for each option: a button with a label "Caption" in it.
/// </summary>
public sealed class Dropdown : InterfacePart, IPointerClick, IUpdated
{
    private string[] _options = [];
    private int _value;

    /// <summary>Told the place of the option that the player chose.</summary>
    public event Action<int>? Changed;

    [Field]
    public string[] Options
    {
        get => _options;
        set
        {
            _options = value;
            Show();
        }
    }

    /// <summary>The place of the chosen option, from 0.</summary>
    [Field]
    public int Value
    {
        // Scene files may name it before the options.
        get => Math.Clamp(_value, 0, Math.Max(0, Options.Length - 1));
        set
        {
            _value = value;
            Show();
        }
    }

    /// <summary>The chosen option, or an empty text without any.</summary>
    public string Choice => Options.Length > 0 ? Options[Value] : "";

    public bool IsOpen { get; private set; }

    [Inject]
    internal SceneService? Scenes { get; private set; }

    [Inject]
    internal PlayerInput? Input { get; private set; }

    private SceneObject? List => Object.Find("Options");

    public void OnPointerClick(PointerEvent pointer)
    {
        if (AlphaGroup.LetsReact(Object))
        {
            Open(!IsOpen);
        }
    }

    public void Update(float seconds)
    {
        if (IsOpen && Input!.Primary.WasPressed()
            && !Rectangle.Contains(Input.Primary.Position) && !Rectangle.Of(List!).Contains(Input.Primary.Position))
        {
            Open(false);
        }
    }

    protected override void OnActivate()
    {
        base.OnActivate();
        Open(false);
        Show();
    }

    private void Show()
    {
        if (IsActive && Object.Find("Caption")?.Get<Label>() is { } label)
        {
            label.Text = Choice;
        }
    }

    private void Open(bool isOpen)
    {
        if (List is not { Children.Count: > 0 } list)
        {
            return;
        }

        var template = list.Children[0];
        template.Active = false;
        foreach (var old in list.Children.Skip(1).ToArray())
        {
            old.Destroy();
        }

        for (var i = 0; isOpen && i < _options.Length; i++)
        {
            var option = Scenes!.Instantiate(template, list);
            var place = i;
            option.Active = true;
            option.Find("Caption")!.Get<Label>()!.Text = _options[i];
            option.Get<Button>()!.Clicked += () => Choose(place);
        }

        (list.Active, IsOpen) = (isOpen, isOpen);
    }

    private void Choose(int option)
    {
        Value = option;
        Open(false);
        Changed?.Invoke(option);
    }
}
