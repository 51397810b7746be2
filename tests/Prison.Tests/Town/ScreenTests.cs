using Gatehouse.Engine.Interface;
using Gatehouse.Engine.Logging;
using Gatehouse.Engine.Tests;
using Gatehouse.Examples.Town.Services;
using Xunit;

namespace Gatehouse.Prison.Tests.Town;

public sealed class ScreenTests : IDisposable
{
    private readonly TownHost _town = new();

    public void Dispose() => _town.Dispose();

    [Fact]
    public void The_sandbox_builds_by_hand_and_says_what_came_of_it()
    {
        Press("CityBuildingMenuButton");
        Assert.Equal("gems: 200, time: 0, wood: 500, gold: 500, builder: 1", Text("Resources"));
        Press("BuildButton");
        Assert.Equal("ERROR: NO BUILDING SELECTED", Text("Result"));

        Press("CreateButton");
        Assert.Equal("SUCCESS", Text("Result"));
        Press("CreateButton");
        Assert.Equal("ERROR: 215", Text("Result"));
        Assert.StartsWith("Id MAIN_BUILDING is already in use", Text("Reason"), StringComparison.Ordinal);

        Press("Cell 0/Ground");
        Press("BuildButton");
        Assert.Equal("MAIN_BUILDING, template: MAIN_BUILDING, level: 0", Text("Stats"));
        Assert.Equal("BUILD TIME LEFT: 60s, BOOST TIME LEFT: 0s", Text("TimeLeft"));
        Assert.Equal("gems: 200, time: 0, wood: 300, gold: 400, builder: 1", Text("Resources"));
        _town.Host.Run(62);
        Assert.Equal("MAIN_BUILDING, template: MAIN_BUILDING, level: 1", Text("Stats"));
        Press("CollectButton");
        Assert.Equal("SUCCESS, resources collected: 0, resource id: gold", Text("Result"));
    }

    [Fact]
    public void One_screen_gives_way_to_the_next_and_the_way_back_stays()
    {
        Press("CityBuildingMenuButton");
        Press("ServicesMenuButton");
        _town.Host.Run(1);
        Assert.Null(_town.Host.Scenes.FindByName("CityBuildingMenu"));
        Assert.NotNull(_town.Host.Scenes.FindByName("ServicesMenu"));

        Press("NavigationMenuButton");
        _town.Host.Run(1);
        Assert.Null(_town.Host.Scenes.FindByName("ServicesMenu"));
        Assert.NotNull(_town.Host.Scenes.FindByName("NavigationMenu"));
        Assert.Empty(_town.Complaints);
    }

    [Fact]
    public void Every_service_on_its_page_answers_every_button()
    {
        using var errors = new LogLines(LogLevel.Error);
        Press("ServicesMenuButton");
        _town.Host.Run(1);
        var rows = _town.Host.Scenes.FindByName("Rows")!.GetAllBelow<ServiceRowView>();
        Assert.NotEmpty(rows);
        foreach (var row in rows)
        {
            foreach (var button in row.Object.GetAllBelow<Button>())
            {
                button.Click();
                _town.Host.Run(0.5);

                // Some ask the player first, and wait.
                Assert.True(row.Object.Find("Result")!.Get<Label>()!.Text.Length > 0, $"{row.Object.Find("Head/Title")!.Get<Label>()!.Text}: {button.Object.Find("Content/Caption")!.Get<Label>()!.Text}");
            }
        }

        Assert.Empty(errors);
    }

    private string Text(string name) => _town.Host.Scenes.FindByName(name)!.Get<Label>()!.Text;

    private void Press(string path)
    {
        var names = path.Split('/', 2);
        var found = _town.Host.Scenes.FindByName(names[0])!;
        (names.Length > 1 ? found.Find(names[1])! : found).Get<Button>()!.Click();
        _town.Host.Run(0.3);
    }
}
