using Gatehouse.Engine;
using Gatehouse.Engine.Hosts;
using Gatehouse.Engine.Input;
using Gatehouse.Engine.Scenes;
using Gatehouse.Framework.Monetisation.Videos;
using Gatehouse.Framework.Startup;
using Gatehouse.Prison.Economy;
using Gatehouse.Prison.Game;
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
        // Leaving early must complete the task with false and keep the menu below open.
        _game.Press(Key.Escape);
        Assert.False(await video);
        Assert.True(_game.Get<ScheduleMenu>().IsVisible);

        video = Show();
        // Five seconds are not enough; the sixth brings the end and the reward.
        _game.Host.Run(5);
        Assert.False(video.IsCompleted);
        _game.Host.Run(1);
        Assert.True(await video);

        video = Show();
        _game.Host.Run(1);
        _game.Get<RestartManager>().Restart();
        _game.WaitForRestart();
        // The restart has to complete the task as well, or this would wait for ever.
        Assert.False(await video);
        _game.Click("ScheduleButton");
        Assert.True(_game.Get<ScheduleMenu>().IsVisible);

        Task<bool> Show() => _game.Get<VideoAdSystem>().ShowVideo("TEST", _game.Get<Scene>());
    }

    [Fact]
    public void Nothing_opens_any_more_while_the_game_starts_anew()
    {
        _game.Host.StayMinimised(60);
        // Taps on every frame until the prison's scene is gone, for 60 frames at most, so some
        // taps fall into the closing itself.
        for (var frame = 0; frame < 60 && _game.Host.Scenes.Active?.Name == "Prison"; frame++)
        {
            _game.Tap("VideoX2Button");
            _game.Host.RunFrame(HeadlessHost.FrameTime);
        }

        _game.WaitForRestart();
    }

    [Fact]
    public void The_player_is_called_when_his_prisons_close()
    {
        _game.Travel("PRISON_01");
        Assert.Equal(["FIRST_PRISON_CLOSED", "ALL_PRISON_CLOSED"], Calls().Keys);
        _game.Host.Run(30);
        var multiplier = _game.Get<ProfitsService>().Find("VIDEO_X2")!;
        multiplier.Start();
        multiplier.Tick(100);
        var calls = Calls();
        Assert.Equal(3600, calls["ALL_PRISON_CLOSED"], 2.0);
        // The first prison was left at least 30 seconds ago, so its call is that much nearer than
        // the 3600 seconds of the prison being played.
        Assert.InRange(calls["FIRST_PRISON_CLOSED"], 3500, 3570);
        Assert.Equal(500, calls["VIDEO_MULTIPLIER"], 2.0);

        // Gives the seconds from now until each call. ToDictionary throws if two calls share a
        // tracking type.
        Dictionary<string, double> Calls() => _game.Get<PrisonLocalNotificationGenerator>().GenerateNotifications()
            .ToDictionary(call => call.TrackingType, call => (call.Date - _game.Get<IClock>().UtcNow).TotalSeconds);
    }
}
