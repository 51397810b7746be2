using Gatehouse.Engine.Input;
using Gatehouse.Engine.Scenes;
using Gatehouse.Framework.Monetisation.Videos;
using Gatehouse.Framework.Startup;
using Gatehouse.Prison.Menus.Schedule;
using Xunit;

namespace Gatehouse.Prison.Tests.Game;

/// <summary>What stands in for the services of a platform.</summary>
public sealed class PlatformTests : IDisposable
{
    private readonly PlayedGame _game = new();

    public void Dispose() => _game.Dispose();

    [Fact]
    public async Task A_video_brings_its_reward_to_those_who_see_its_end()
    {
        _game.Click("ScheduleButton");
        var video = Show();
        _game.Host.Run(1);
        Assert.Equal("Your reward is ready in 5", _game.Read("TimeLabel"));
        _game.Press(Key.Escape);
        Assert.False(await video);
        Assert.True(_game.Get<ScheduleMenu>().IsVisible);

        video = Show();
        _game.Host.Run(5);
        Assert.False(video.IsCompleted);
        _game.Host.Run(1);
        Assert.True(await video);

        video = Show();
        _game.Host.Run(1);
        _game.Get<RestartManager>().Restart();
        _game.WaitForRestart();
        Assert.False(await video);
        _game.Click("ScheduleButton");
        Assert.True(_game.Get<ScheduleMenu>().IsVisible);

        Task<bool> Show() => _game.Get<VideoAdSystem>().ShowVideo("TEST", _game.Get<Scene>());
    }
}
