/*
 * Plays the prison's tutorials with random input and checks that they are all finished in the end.
 * Play fills a span of game time with calls of Act and short pauses, and Act taps somewhere,
 * presses Escape, or closes and reopens the game. KnowsAll then tells whether any tutorial is
 * running or still waiting to start.
 */
using System.Numerics;
using Gatehouse.Engine;
using Gatehouse.Engine.Input;
using Gatehouse.Prison.Game;
using Gatehouse.Prison.Levels;
using Gatehouse.Prison.Tests.Game;
using Gatehouse.Prison.Tutorials;
using Gatehouse.Prison.World.Zones;
using Xunit;

namespace Gatehouse.Prison.Tests.Tutorials;

/// <summary>Somebody plays for the first time, and listens to nobody.</summary>
public sealed class BadPlayerTests : IDisposable
{
    private const float Hour = 3600;
    private const int LongestAbsence = 900;

    private readonly PlayedGame _game = new(hasTutorials: true);
    private readonly Chance _chance = new(1);

    /// <summary>
    /// The scene is asked first, so while no game is being played the answer is false and the
    /// tutorials are not looked up. A gap between two tutorials does not count as the end, since
    /// the next one would still be found.
    /// </summary>
    private bool KnowsAll => _game.Host.Scenes.Find<GameSystem>() is { IsPlaying: true }
        && _game.Get<TutorialService>() is { IsAnyTutorialRunning: false } tutorials && tutorials.FindTutorialToStart() == ETutorial.Unknown;

    public void Dispose() => _game.Dispose();

    [Fact]
    public void Whoever_taps_about_learns_to_play_all_the_same()
    {
        Play(Hour / 2);
        Assert.True(KnowsAll);

        // A prison well led opens the next one, where there is more to learn.
        var levels = _game.Get<PrisonLevelsSystem>();
        levels.LoadedPrisonLevel!.RegisterReformedPrisoners(Danger.Low, levels.Find("PRISON_01")!.Model.StaticModel.TotalPrisonersRequired);
        Play(Hour / 2);
        // The half hour may end in the middle of a lesson, so up to ten more minutes are granted,
        // one at a time.
        for (var minutes = 0; !KnowsAll; minutes++)
        {
            Assert.True(minutes < 10, "A tutorial that began late does not end");
            Play(60);
        }
    }

    private void Play(float seconds)
    {
        while (seconds > 0)
        {
            Act();
            // With pauses of about half a second, 1800 seconds hold some 3600 acts: about 7
            // departures and 180 presses of Escape.
            var pause = _chance.Between(0, 1);
            _game.Host.Run(pause);
            seconds -= pause;
        }
    }

    /// <summary>Mostly he taps anywhere. At times he wants to go back, or leaves the game.</summary>
    private void Act()
    {
        // A wish to quit is only a flag here, so the test itself has to close the game and open it
        // again.
        if (_game.Host.Life.QuitWanted || _chance.Happens(0.002f))
        {
            _game.Close();
            _game.Open(_chance.Next(0, LongestAbsence));
        }
        else if (_chance.Happens(0.05f))
        {
            _game.Get<PlayerInput>().Press(Key.Escape);
            _game.Get<PlayerInput>().Release(Key.Escape);
        }
        else
        {
            _game.Get<PlayerInput>().Click(_game.Get<Screen>().Size * new Vector2(_chance.Between(0, 1), _chance.Between(0, 1)));
        }
    }
}
