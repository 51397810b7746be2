/*
 * Checks when the player is asked for an opinion and where the answers lead. A yes to the first
 * question opens the store page; a no leads to a second question, whose yes opens a mail.
 * BuildBlock sets off the request by finishing a block, while the second test calls ReviewService
 * itself. Both rely on SetAddresses, which must be called again after the game has been reopened.
 */
using Gatehouse.Engine.Input;
using Gatehouse.Engine.Tests;
using Gatehouse.Framework.Foundation;
using Gatehouse.Prison.Levels;
using Gatehouse.Prison.Menus;
using Gatehouse.Prison.Menus.Popups;
using Gatehouse.Prison.Saves;
using Gatehouse.Prison.Tests.Game;
using Gatehouse.Prison.World.Zones;
using Xunit;

namespace Gatehouse.Prison.Tests.Menus;

public sealed class ReviewTests : IDisposable
{
    private readonly PlayedGame _game = new();

    public void Dispose() => _game.Dispose();

    [Fact]
    public void Whoever_builds_the_second_block_is_asked_for_his_opinion_until_he_has_told_it()
    {
        // Without addresses, the finished block brings no question.
        BuildBlock();
        Assert.False(_game.Get<BinaryChoicePopup>().IsVisible);

        SetAddresses();
        _game.Click("ScheduleButton");
        // The timetable is open, so the question has to wait until it closes.
        BuildBlock();
        Assert.False(_game.Get<BinaryChoicePopup>().IsVisible);
        _game.Press(Key.Escape);
        _game.Host.Run(0.5);
        Assert.Equal("Do you enjoy running your prison? Then tell the others!", _game.Read("DescriptionLabel"));
        _game.Click("CancelButton");
        Assert.Equal("Would you tell us what we can do better?", _game.Read("DescriptionLabel"));
        _game.Press(Key.Escape);
        Assert.False(_game.Get<BinaryChoicePopup>().IsVisible);

        _game.Close();
        _game.Open();
        SetAddresses();

        // He leaves while the block gets ready, and answers in the next prison.
        _game.Get<PrisonLevelsSystem>().EnterPrison("PRISON_01");
        BuildBlock();
        _game.WaitForRestart();
        _game.Click("AcceptButton");
        _game.Travel("PRISON_00");
        // The yes given in the other prison holds here as well, so the same block brings no
        // further question.
        BuildBlock();
        Assert.False(_game.Get<BinaryChoicePopup>().IsVisible);

        void BuildBlock()
        {
            var block = _game.Get<ZonesSystem>().Find("P00_MODULE_02")!;
            // Puts the block back to level 0, so that it can be finished again and again in one
            // game.
            block.Load(0, null);
            block.Build.LevelUp();
            block.Build.FinishBuildingProcess();
            _game.Host.Run(0.5);
        }
    }

    [Fact]
    public void A_tutorial_goes_on_when_the_player_has_said_whether_he_likes_the_game()
    {
        SetAddresses();
        using var lines = new LogLines();
        var reviews = _game.Get<ReviewService>();
        _game.Get<PrisonUISystem>().IsTutorialRunning = true;
        var unhappy = reviews.AskForReview();
        _game.Host.Run(0.5);
        _game.Click("CancelButton");
        // A no to the first question does not complete the task; the caller goes on after the
        // second answer.
        Assert.Equal(("Would you tell us what we can do better?", false), (_game.Read("DescriptionLabel"), unhappy.IsCompleted));
        _game.Click("AcceptButton");
        Assert.True(unhappy.IsCompleted);

        var happy = reviews.AskForReview();
        _game.Host.Run(0.5);
        _game.Click("AcceptButton");
        // After a yes, a further request is complete at once and shows nothing that needs an
        // answer.
        Assert.True(happy.IsCompleted && reviews.AskForReview().IsCompleted);
        // The log names the scheme and the host, but neither the mailbox nor the path.
        Assert.Equal(["Opening mailto:localhost", "Opening https:localhost"], lines.Where(static line => line.StartsWith("Opening ", StringComparison.Ordinal)));
        // The unhappy round counts once despite its two questions, and the third request is not
        // counted.
        Assert.Equal((2, true), (_game.Get<SaveService>().Review.AskCount, _game.Get<SaveService>().Review.HasReviewed));
    }

    /// <summary>The game comes without them, and then asks nobody.</summary>
    private void SetAddresses()
    {
        var settings = _game.Get<GameSettings>();
        // Set by reflection, with nameof tying the name to the property, so that renaming it
        // breaks the build and not the test run.
        typeof(GameSettings).GetProperty(nameof(settings.UrlGooglePlay))!.SetValue(settings, "https://localhost/game");
        typeof(GameSettings).GetProperty(nameof(settings.SupportMail))!.SetValue(settings, "help@localhost");
    }
}
