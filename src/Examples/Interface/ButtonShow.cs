/*
 * Keeps a sample of widgets busy: a building site that works and rests in turn, buttons that earn
 * or spend money, and rows of toggles and tabs. OnStart wires the buttons, fills both rows from
 * the same table of rooms and picks the first one; after that Update drives only the site, and
 * clicks do the rest. The table's order matters, as a tab's index is looked up in it.
 */
using Gatehouse.Engine.Interface;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Wiring;
using Gatehouse.Framework.Foundation.Formatting;
using Gatehouse.Framework.Presentation.Buttons;
using Gatehouse.Prison.Menus.Widgets;
using Gatehouse.Prison.Money;

namespace Gatehouse.Examples.Interface;

/// <summary>Gives the example of buttons, tabs and bars something to do.</summary>
public sealed class ButtonShow : Component, IUpdated
{
    private const float SecondsToBuild = 12f;
    private const float SecondsOfWork = 8f;

    private static readonly (string Icon, string Name)[] Rooms =
        [("icon_kitchen", "Kitchen"), ("icon_laundry", "Laundry"), ("icon_gym", "Gym"), ("icon_infirmary", "Infirmary"), ("icon_bathroom", "Bathroom")];

    private static readonly double[] Prices = [300, 2000, 100];

    private float _time;
    private float _built;

    [Field]
    private readonly ButtonRepeatable _earn = null!;

    [Field]
    private readonly Label _money = null!;

    [Field]
    private readonly SceneObject _prices = null!;

    [Field]
    private readonly SceneObject _toggles = null!;

    [Field]
    private readonly SceneObject _toggle = null!;

    [Field]
    private readonly TabButtonsGroup _tabs = null!;

    [Field]
    private readonly SceneObject _tab = null!;

    [Field]
    private readonly Label _choice = null!;

    [Field]
    private readonly ProgressBarWidget _progress = null!;

    [Field]
    private readonly BuildProgressBarWidget _site = null!;

    [Inject]
    private readonly CurrencyService _currency = null!;

    [Inject]
    private readonly SceneService _scenes = null!;

    [Inject]
    private readonly Sprites _sprites = null!;

    public void Update(float seconds)
    {
        _time = (_time + seconds) % SecondsToBuild;
        var isPaused = _time > SecondsOfWork;
        // A round has 8 seconds of work and 4 of rest. Work adds a twelfth a second, so each round
        // brings two thirds of a building; past 1 the next building begins with what is left over.
        _built = isPaused ? _built : (_built + (seconds / SecondsToBuild)) % 1f;
        _site.UpdateProgress(_built, (SecondsToBuild * (1f - _built)).ToShortReadableTime());
        if (isPaused)
        {
            _site.SetPaused();
        }
        else
        {
            _site.SetActive();
        }
    }

    protected override void OnStart()
    {
        _earn.Clicked += () => Earn(100);
        // Buttons and prices are paired in order, and Zip stops at the shorter of the two, so a
        // fourth button would get neither price nor action.
        foreach (var (button, price) in _prices.GetAllBelow<BuyButton>().Zip(Prices))
        {
            button.SetPrice(price);
            button.Clicked += () => Earn(-price);
        }

        Earn(1250);
        Fill(_toggle, _toggles);
        Fill(_tab, _tabs.Object);
        _tabs.TabSelected += Choose;
        _tabs.Initialize();
        Choose(0);
    }

    private void Earn(double amount)
    {
        _currency.AddMoney(amount);
        _money.Text = _currency.Money.ToShortUnitWithUnits();
    }

    private void Fill(SceneObject template, SceneObject list)
    {
        foreach (var (icon, name) in Rooms)
        {
            var part = _scenes.Instantiate(template, list);
            part.Find("Picture")!.Get<Image>()!.Sprite = _sprites.Find(icon);
            if (part.Find("Name/Text")?.Get<Label>() is { } label)
            {
                label.Text = name;
            }
        }

        // The template goes once its copies stand, so that it does not remain as an extra entry.
        // Each template can thus be filled from only once.
        template.Destroy();
    }

    private void Choose(int index)
    {
        // The index must lie between 0 and 4: 1 gives "Laundry" and a bar at 2 / 5 = 0.4.
        _choice.Text = Rooms[index].Name;
        _progress.UpdateProgress((index + 1f) / Rooms.Length, 0.2f);
    }
}
