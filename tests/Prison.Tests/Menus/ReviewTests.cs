using Gatehouse.Engine.Tests;
using Gatehouse.Framework.Foundation;
using Gatehouse.Prison.Menus;
using Gatehouse.Prison.Saves;
using Gatehouse.Prison.Tests.Game;
using Xunit;

namespace Gatehouse.Prison.Tests.Menus;

public sealed class ReviewTests : IDisposable
{
    private readonly PlayedGame _game = new();

    public void Dispose() => _game.Dispose();

    [Fact]
    public void A_tutorial_goes_on_when_the_player_has_said_whether_he_likes_the_game()
    {
        Set(nameof(GameSettings.UrlGooglePlay), "https://localhost/game");
        Set(nameof(GameSettings.SupportMail), "help@localhost");
        using var lines = new LogLines();
        var reviews = _game.Get<ReviewService>();
        _game.Get<PrisonUISystem>().IsTutorialRunning = true;
        var unhappy = reviews.AskForReview();
        _game.Host.Run(0.5);
        _game.Click("CancelButton");
        Assert.Equal(("Would you tell us what we can do better?", false), (_game.Read("DescriptionLabel"), unhappy.IsCompleted));
        _game.Click("AcceptButton");
        Assert.True(unhappy.IsCompleted);

        var happy = reviews.AskForReview();
        _game.Host.Run(0.5);
        _game.Click("AcceptButton");
        Assert.True(happy.IsCompleted && reviews.AskForReview().IsCompleted);
        Assert.Equal(["Opening mailto:localhost", "Opening https:localhost"], lines.Where(static line => line.StartsWith("Opening ", StringComparison.Ordinal)));
        Assert.Equal((2, true), (_game.Get<SaveService>().Review.AskCount, _game.Get<SaveService>().Review.HasReviewed));
    }

    private void Set(string setting, string value) =>
        typeof(GameSettings).GetProperty(setting)!.SetValue(_game.Get<GameSettings>(), value);
}
