/*
 * Works the example scenes "Menus" and "Buttons" with a simulated pointer and keyboard, and builds
 * one menu straight from JSON text. Find and Click look objects up by their scene name, so
 * renaming one in a scene file breaks these tests. Input given to PlayerInput shows its effect
 * once a frame has run, which is why a frame follows each step. MenuProbe is the component that
 * receives the objects named in the JSON menu.
 */
using System.Numerics;
using Autofac;
using Gatehouse.Engine;
using Gatehouse.Engine.Files;
using Gatehouse.Engine.Hosts;
using Gatehouse.Engine.Input;
using Gatehouse.Engine.Interface;
using Gatehouse.Engine.Logging;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Tests;
using Gatehouse.Prison.Menus.Widgets;
using Gatehouse.Prison.Money;
using Newtonsoft.Json.Linq;
using Xunit;

namespace Gatehouse.Prison.Tests;

/// <summary>Clicks through the example of a menu as a player would, in both shapes of window.</summary>
public sealed class MenuSceneTests : IDisposable
{
    private readonly LogLines _mistakes = new(LogLevel.Warning);
    private readonly HeadlessHost _host;
    private readonly PlayerInput _input;

    public MenuSceneTests()
    {
        // The assembly of the tests joins the libraries so that the name "MenuProbe" in the JSON
        // below can be found as a component.
        _host = new HeadlessHost(new Clock(), ContentFolder.Find(), [.. Libraries.All, typeof(MenuProbe).Assembly]);
        _input = _host.Container.Resolve<PlayerInput>();
    }

    public void Dispose()
    {
        _host.Dispose();
        _mistakes.Dispose();
    }

    [Theory]
    [InlineData(1280, 720)]
    [InlineData(720, 1280)]
    public void Everything_in_the_example_works(int width, int height)
    {
        // The window gets its shape before the scene is loaded, so the menu is laid out for that
        // shape from the beginning.
        _host.Container.Resolve<Screen>().Resize(width, height);
        _host.Scenes.Load("Menus");
        _host.Run(0.1);
        Mistakes.AssertNone(_mistakes);

        Click("Music");
        Assert.False(Find<Toggle>("Music").IsOn);

        var volume = Find<Slider>("Volume");
        _input.Press(volume.Rectangle.MiddleOnScreen);
        _host.RunFrame(0.1f);
        // Drags one whole width to the right of the middle, which is half a width past the end. On
        // a slider 200 wide the pointer is 100 too far, and the value must stop at 1.
        _input.Move(volume.Rectangle.OnScreen(volume.Rectangle.Area.Center + new Vector2(volume.Rectangle.Size.X, 0)));
        _host.RunFrame(0.1f);
        _input.Release();
        _host.RunFrame(0.1f);
        Assert.Equal(1f, volume.Value);

        Click("Name");
        _input.Type("Hill");
        _host.RunFrame(0.1f);
        _input.Press(Key.Backspace);
        _host.RunFrame(0.1f);
        Assert.Equal("Hil", Find<TextEntry>("Name").Text);

        // Opening another control must also take the focus from the text entry.
        Click("Cooking");
        Assert.False(Find<TextEntry>("Name").HasFocus);
        var options = Find<Dropdown>("Cooking").Object.Find("Options")!;
        Assert.Equal(4, options.Children.Count);
        // The list of options starts with a child that is no choice, so child 3 is the choice with
        // index 2.
        Click(options.Children[3]);
        Assert.Equal((2, "Chef's special", false), (Find<Dropdown>("Cooking").Value, Find<Dropdown>("Cooking").Choice, options.Active));

        Click("BuildButton");
        _host.Run(3);
        Assert.Equal("11,145", Find<Label>("MoneyLabel").Text);
        Assert.Equal(5, _host.Scenes.FindByName("Rows")!.Children.Count);

        Click("BackButton");
        _host.Run(0.5);
        Assert.Equal(0f, Find<AlphaGroup>("Laundry").Alpha);
        // Opens the menu a second time. The amount must read as before, so opening and closing may
        // not change the money.
        Click("BuildButton");
        _host.Run(1);
        Assert.Equal("11,145", Find<Label>("MoneyLabel").Text);
    }

    /// <summary>
    /// The button costs 2,000, as its label shows at the end. It must refuse a player who lacks
    /// 0.01, refuse one who can pay while IsAllowed is false, and take the money only when both
    /// conditions hold.
    /// </summary>
    [Fact]
    public void A_price_button_reacts_exactly_while_the_player_can_pay_and_may()
    {
        // The money comes from the container of the loaded scene, so the test changes the balance
        // that its buttons watch.
        var money = _host.Scenes.Load("Buttons").Services!.Container.Resolve<CurrencyService>();
        _host.Run(0.1);
        Mistakes.AssertNone(_mistakes);
        var dear = Find<BuyButton>("Dear");
        money.SetMoney(1999.99);
        Click("Dear");
        Assert.Equal((false, 1999.99), (dear.Interactable, money.Money));

        money.AddMoney(0.01);
        dear.IsAllowed = false;
        Click("Dear");
        Assert.Equal(2000, money.Money);
        dear.IsAllowed = true;
        Click("Dear");
        // Paying leaves 0, so the same click that buys also makes the button unavailable again.
        Assert.Equal((false, 0), (dear.Interactable, money.Money));
        Assert.Equal("2,000", dear.Object.Find("Price/Amount")!.Get<Label>()!.Text);
    }

    [Fact]
    public void Menus_are_written_in_kinds_places_and_fields()
    {
        var files = _host.Container.Resolve<SceneFiles>();
        var report = new LoadReport("menu");
        var reader = new SceneFileReader(files, report);
        // The text covers the short forms: a kind in place of a list of components, a place in one
        // string with another for wide windows, "= BuyButton" to take over a neighbour's place,
        // and "field" to hand an object to the probe. Two names in one "field" hand it over twice.
        var menu = reader.Build(JObject.Parse("""
            {"name": "BuildMenu", "component": "MenuProbe", "kind": "canvas", "active": false, "alpha": 0, "children": [
              {"name": "Background", "kind": "group", "fill": true, "color": "Dim", "field": "_background", "touch": false},
              {"name": "Content", "kind": "panel", "field": "_content", "place": "BC 0,185 1040x640", "wide": "BR 200,185 1040x640", "children": [
                {"name": "BuyButton", "kind": "buy", "field": "buyButton", "place": "BR 20,24 340x110", "type": "MONEY", "caption": "UI_CAP_BUILD"},
                {"name": "FinishButton", "kind": "push", "field": "buttons", "place": "= BuyButton", "text": "UI_YES", "color": "Amber"},
                {"name": "BackButton", "kind": "push", "field": "buttons, closeButton", "place": "TR 16,16 72x72", "sign": "icon_close"},
                {"name": "Rows", "kind": "vlist", "gap": 12, "padding": [8, 4, 8, 4], "children": [
                  {"kind": "empty", "text": "UI_CAP_NO_STAFF"}]}]}]}
            """));
        // The report is read only after this, so mistakes from building and from finishing both
        // count.
        reader.Finish();

        Mistakes.AssertNone(report.Mistakes);
        var probe = menu.Get<MenuProbe>()!;
        Assert.Equal(("Background", "Content"), (probe.Background?.Object.Name, probe.Content?.Object.Name));
        // The array keeps the order of the text. BackButton stands in it and in CloseButton as one
        // and the same object.
        Assert.Equal(["FinishButton", "BackButton"], probe.Buttons.Select(button => button.Object.Name));
        Assert.Same(probe.Buttons[1], probe.CloseButton);
        var finish = menu.Find("Content/FinishButton")!;
        Assert.Equal(menu.Find("Content/BuyButton")!.Get<Rectangle>()!.SizeDelta, finish.Get<Rectangle>()!.SizeDelta);
        Assert.Equal(Color.Parse("#FFB428"), finish.Get<Image>()!.Color);
        Assert.Equal("UI_YES", finish.Find("Content/Caption")!.Get<TextLocalize>()!.Key);
        // The part for a sign exists even where the text names none, but it must be switched off.
        Assert.False(finish.Find("Sign")!.Active);
    }

    private T Find<T>(string name)
        where T : class => _host.Scenes.FindByName(name)!.Get<T>()!;

    private void Click(string name) => Click(_host.Scenes.FindByName(name)!);

    /// <summary>
    /// The click goes to a position and not to the object, so whatever covers the middle of the
    /// target would receive it. Two frames pass before the caller looks at the result.
    /// </summary>
    private void Click(SceneObject target)
    {
        var rectangle = target.Get<Rectangle>()!;
        _input.Click(rectangle.MiddleOnScreen);
        _host.RunFrame(0.1f);
        _host.RunFrame(0.1f);
    }
}

/// <summary>
/// Receives what the "field" entries of the JSON menu point to, so the members marked with Field
/// must match the names used there. A name matches with or without the underscore: "_content" and
/// "buttons" both arrive.
/// </summary>
public sealed class MenuProbe : Component
{
    [Field]
    private readonly AlphaGroup? _background = null;

    [Field]
    private readonly Rectangle? _content = null;

    /// <summary>
    /// An array gathers each object that names it, while a single member takes one. It starts
    /// empty, so it can be read even when nothing was assigned.
    /// </summary>
    [Field]
    private readonly Button[] _buttons = [];

    [Field]
    private readonly SceneObject? _buyButton = null;

    public AlphaGroup? Background => _background;

    public Rectangle? Content => _content;

    public Button[] Buttons => _buttons;

    public SceneObject? BuyButton => _buyButton;

    /// <summary>
    /// A property, to show that Field works on those as well as on fields; "closeButton" finds it
    /// in spite of the capital letter.
    /// </summary>
    [Field]
    public Button? CloseButton { get; set; }
}
