/*
 * Plays with the inventory screen by pointer alone and reads the outcome from its labels. The
 * constructor opens the screen, so each test begins with it in view. Slot and PlaceOf turn slots
 * and named objects into points on the screen, Click and Drag send input there and let the host
 * run, and Health, Reason and Bag read the labels anew whenever they are asked.
 */
using System.Numerics;
using Gatehouse.Engine.Input;
using Gatehouse.Engine.Interface;
using Gatehouse.Engine.Scenes;
using Gatehouse.Framework.Data.Models;
using Xunit;

namespace Gatehouse.Prison.Tests.Town;

public sealed class InventoryMenuTests : IDisposable
{
    private readonly TownHost _town = new();

    public InventoryMenuTests() => Click(PlaceOf("InventoryMenuButton"));

    private PlayerInput Input => _town.Get<PlayerInput>();

    private SceneObject Screen => _town.Host.Scenes.FindByName("InventoryMenu")!;

    private string Health => Screen.Find("Content/Health/Value")!.Get<Label>()!.Text;

    private string Reason => Screen.Find("Content/Reason")!.Get<Label>()!.Text;

    /// <summary>The quantity in each slot up to the last one in use.</summary>
    private string Bag => string.Join(' ', Screen.Find("Content/Bag/Slots")!.Children.Select(slot => slot.Find("Item(Clone)/Quantity")?.Get<Label>()!.Text ?? "-")).TrimEnd(' ', '-');

    public void Dispose() => _town.Dispose();

    [Fact]
    public void Things_are_dragged_to_where_they_fit()
    {
        Assert.Equal("110", Health);
        Drag(Slot("Bag", 1), Slot("Worn", 0));
        Assert.Equal("Only HEAD goes there", Reason);
        Drag(Slot("Bag", 0), Slot("Bag", 1));
        Assert.Equal("Something else lies there", Reason);
        // Both refused drags left the bag as it was: 1 cap, 5 in the second slot and 20 in the
        // third.
        Assert.Equal("1 5 20", Bag);

        // Neither a drag with the right button nor a drop at the point (1, 1), away from the
        // slots, may move anything.
        Drag(Slot("Bag", 0), Slot("Worn", 0), PointerButton.Right);
        Drag(Slot("Bag", 0), Vector2.One);
        Assert.Equal(("110", "1 5 20"), (Health, Bag));

        // Wearing the cap lifts health from 110 to 120 and empties slot 0. The stack of 5 then
        // moves there, which leaves a gap at slot 1: "5 - 20". The old reason is cleared as well.
        Drag(Slot("Bag", 0), Slot("Worn", 0));
        Drag(Slot("Bag", 1), Slot("Bag", 0));
        Assert.Equal(("120", "", "5 - 20"), (Health, Reason, Bag));

        Drag(Slot("Bag", 2), PlaceOf("Remove"));
        Assert.Equal("5", Bag);

        // A stack that was used up can't be moved, and stays.
        _town.Get<GameDynamicModel>().Items["IT_2"].Quantity = 0;
        // The quantity was set in the model only, so the label still reads 5 while the move is
        // refused with error 304.
        Drag(Slot("Bag", 0), Slot("Bag", 1));
        Assert.Equal(("5", "Nothing is left of it (error 304 ItemsNoQuantity)"), (Bag, Reason));
    }

    [Fact]
    public void A_thing_tells_about_itself_until_the_next_press()
    {
        var info = Screen.Find("Content/Info")!;
        Click(Slot("Bag", 0));
        Assert.True(info.Active);
        Assert.Equal(["IT_1", "ITEM", "HEAD, EQUIPPABLE", "ITEM_CAP"], info.GetAllBelow<Label>().Select(label => label.Text));
        // Slot 5 is empty, so this press only closes what the first one opened.
        Click(Slot("Bag", 5));
        Assert.False(info.Active);
    }

    private Vector2 PlaceOf(string name) => _town.Host.Scenes.FindByName(name)!.Get<Rectangle>()!.MiddleOnScreen;

    private Vector2 Slot(string grid, int index) => Screen.Find($"Content/{grid}/Slots")!.Children[index].Get<Rectangle>()!.MiddleOnScreen;

    private void Click(Vector2 place)
    {
        Input.Click(place);
        _town.Host.Run(0.5);
    }

    private void Drag(Vector2 from, Vector2 to, PointerButton button = PointerButton.Left)
    {
        // Time runs after the press, the move and the release, so that the screen meets them as
        // separate steps and not all at once.
        Input.Press(from, button: button);
        _town.Host.Run(0.1);
        Input.Move(to);
        _town.Host.Run(0.1);
        Input.Release(button: button);
        _town.Host.Run(0.1);
    }
}
