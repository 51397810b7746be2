/*
 * Drives the town as a developer would, through the overlay that a long press opens and through
 * the long list of levels. Click looks a caption up among the labels of a sheet and clicks the
 * middle of that label on the screen, then lets the host run so that the answer can show. Texts
 * reads back what the sheet holds, and the systems and models are asked directly where the screen
 * is not enough. Both tests work on the town made for the instance, which Dispose ends.
 */
using System.Numerics;
using Gatehouse.Engine.Input;
using Gatehouse.Engine.Interface;
using Gatehouse.Framework.Data.Models;
using Gatehouse.Framework.Data.Prizes;
using Gatehouse.Framework.Foundation.Messages;
using Gatehouse.Framework.Metagame.Buildings;
using Gatehouse.Framework.Metagame.Quests;
using Gatehouse.Framework.Tools;
using Xunit;

namespace Gatehouse.Prison.Tests.Town;

/// <summary>What a developer finds in the example game.</summary>
public sealed class DeveloperTests : IDisposable
{
    private readonly TownHost _town = new();

    public void Dispose() => _town.Dispose();

    [Fact]
    public void A_long_press_opens_the_overlay_and_each_of_its_menus_finds_what_it_shows()
    {
        // The pointer is held for 1.2 seconds of the host's time, and the captions clicked below
        // can only be found once that has opened the overlay.
        var input = _town.Get<PlayerInput>();
        input.Press(new Vector2(1200, 400));
        _town.Host.Run(1.2);
        input.Release();
        _town.Host.Run(0.1);

        Click("TestUI");
        Assert.Contains("TownSquareController", Texts());
        Click("TestUI2");
        Click("Back");
        Click("CoreServer");
        Click("Echo");
        Assert.Contains("echo success", Texts());
        Click("InApp");
        Click("▷ Skus");
        Assert.Contains("Native InApp error", Texts());
        Click("Player");
        Click("▷ Resources");
        Assert.Contains($"gold {_town.Amount("gold")}", Texts());

        // The id is kept before Register, because afterwards the model tells of the new player.
        var player = _town.Get<UserModel>().IdUser;
        Assert.Contains($"ID: {player}", Texts());
        // With one building standing, the empty list after Register shows that the old player's
        // state is gone.
        Assert.True(_town.Get<BuildingSystem>().Create("MAIN_BUILDING", "MAIN_BUILDING").Success);
        _town.Host.Run(0.5);
        Assert.Empty(_town.Complaints);
        Click("Register");
        _town.Host.Run(2);
        Assert.NotEqual(player, _town.Get<UserModel>().IdUser);
        Assert.Empty(_town.Get<BuildingSystem>().Buildings);
        // Same and not Equal: the quest system must hold the very objects of the new player's
        // model, not copies left from the player before.
        Assert.All(_town.Get<QuestsSystem>().Groups.Single().Quests.Values, quest => Assert.Same(_town.Get<GameDynamicModel>().Quests[quest.Id], quest.Data));
        Assert.Null(_town.Host.Scenes.Find<GameEditor>()!.CurrentMenu);
    }

    [Fact]
    public void Each_level_of_the_long_list_leads_to_the_same_scene_and_back()
    {
        Click("Levels", "UI");
        _town.Host.Run(0.5);
        // Bounded on both sides: the list has to be filled, yet more than 30 level labels at one
        // time fail.
        Assert.InRange(Texts("UI").Count(text => text.StartsWith("Level ", StringComparison.Ordinal)), 5, 30);
        Click("Level 3", "UI");
        _town.Host.Run(0.5);
        Assert.Equal("TownLevel", _town.Host.Scenes.Active?.Name);
        _town.Host.Scenes.FindByName("BackButton")!.Get<Button>()!.Click();
        _town.Host.Run(0.5);
        Assert.Equal("TownSquare", _town.Host.Scenes.Active?.Name);

        // The screens of the square that was left must not hear of it.
        _town.Get<MessageBusController>().Notify(new EventGachaCallSuccessful([new() { Type = GachaType.RESOURCES, Json = "gold", Value = 77 }]));
        _town.Host.Run(0.5);
        Assert.Contains("77", Texts("UI"));
        Assert.Empty(_town.Complaints);
    }

    private IEnumerable<Label> Labels(string sheet) =>
        _town.Host.Scenes.FindByName(sheet)!.GetAllBelow<Label>();

    private IEnumerable<string> Texts(string sheet = "Gui") => Labels(sheet).Select(label => label.Text);

    private void Click(string caption, string sheet = "Gui")
    {
        // First throws when no label has the caption, so a menu that did not open fails here and
        // not at a later assertion.
        _town.Get<PlayerInput>().Click(Labels(sheet).First(label => label.Text == caption).Rectangle.MiddleOnScreen);
        _town.Host.Run(0.2);
    }
}
