/*
 * Checks the life of a tutorial run by a state machine: start, leaving and resuming, skipping,
 * completion and the end of its scene. The constructor registers the machine and its prefab, logs
 * a client in and only then creates the tutorial in the client's container. Play enables it and
 * gives the machine time to reach the state that waits for a touch. The tests read the outcome
 * from the controller, the user model, the input filter and the recorded analytics events.
 */
using Autofac;
using Gatehouse.Engine.Files;
using Gatehouse.Engine.Scenes;
using Gatehouse.Framework.Analytics;
using Gatehouse.Framework.Data.Models;
using Gatehouse.Framework.Presentation.Menus;
using Gatehouse.Framework.Presentation.Tutorials;
using Gatehouse.Framework.Tests.Backend;
using Xunit;

namespace Gatehouse.Framework.Tests.Presentation;

public sealed class GenericTutorialTests : IDisposable
{
    /// <summary>
    /// Hello passes to Buy by itself, Buy waits for OnTouchHandled, and Sell sets the full progress
    /// and finishes. Buy and Sell are marked as places to resume, Hello is not.
    /// </summary>
    private const string Machine = """
        {"kind": "Lesson", "class": "Fsm", "update": "self", "machines": [
          {"machine": "Lesson", "any": {}, "start": "Hello", "states": {
            "Hello": {"do": [["LessonStep", {"tutorialStep": 1}]], "on": {"FINISHED": "Buy"}},
            "Buy": {"do": [["LessonStep", {"tutorialStep": 2, "resumes": true}], ["TrackTutorialStep", {"tutorialStep": 2}], ["FilterInput", {"clickableObject": "BuyButton"}]], "on": {"OnTouchHandled": "Sell"}},
            "Sell": {"do": [["LessonStep", {"tutorialStep": 3, "resumes": true}], ["SetTutorialProgress", {"progressLevel": 100000}], ["FinishGenericTutorial", {}]], "on": {}}}}]}
        """;

    private readonly PlayerFolder _folder = PlayerFolder.Passing();
    private readonly ClientHost _client;
    private readonly GenericTutorialController _tutorial;
    private int _finished;

    public GenericTutorialTests()
    {
        _client = new ClientHost(_folder, prepare: static test =>
        {
            test.Content("machines/lesson.json", Machine);
            test.Content("machines/events.txt", "OnTouchHandled");
            test.Prefab("Lesson", """{"name": "Lesson", "components": {"Fsm": {"machine": "Lesson"}, "GenericTutorialController": {"tutorialId": "trade"}}}""");
        });
        _client.Login();
        var lesson = _client.Host.Scenes.Instantiate(_client.Get<Templates>().Find("Lesson")!, container: _client.Get<ILifetimeScope>());
        _tutorial = lesson.Get<GenericTutorialController>()!;
        _tutorial.Finished = () => _finished++;
    }

    private FilteredInputModule Input => _client.Get<FilteredInputModule>();

    private UserModel User => _client.Get<UserModel>();

    /// <summary>
    /// Picks the step events of this tutorial out of all design events by their categories. "trade"
    /// must match the tutorialId in the prefab.
    /// </summary>
    private IEnumerable<string> Steps => _client.Analytics.Events.OfType<DesignEvent>().Where(static step => step.Categories is ["Tutorial", "trade"]).Select(static step => step.Name);

    public void Dispose()
    {
        // Makes each test fail if the client logged an error, even one the test itself does not
        // look at.
        Assert.Empty(_client.Errors);
        _client.Dispose();
        _folder.Dispose();
    }

    [Fact]
    public void A_tutorial_goes_on_where_it_makes_sense_and_is_played_once()
    {
        Assert.True(_tutorial.CanBeEnabled);
        Play();
        Assert.Equal((true, true, "trade"), (_tutorial.IsRunning, User.IsTutorialRunning, User.CurrentTutorialId));
        Assert.Equal("BuyButton", Input.ClickableObject);
        Assert.Equal(["0", "1", "2"], Steps);

        // Whoever leaves and comes back is not counted twice.
        _tutorial.Disable();
        Assert.False(User.IsTutorialRunning);
        Play();
        // The second run adds no step event, so the count stays at the three of the first run.
        Assert.Equal(3, Steps.Count());

        // Calls the callback directly in place of a real touch. It moves the machine from Buy to
        // Sell, which ends the tutorial and must clear both the filter and the callback.
        Input.OnTouchHandled!();
        _client.Host.Run(0.5);
        Assert.Equal((false, false, 1), (_tutorial.IsRunning, User.IsTutorialRunning, _finished));
        Assert.Equal((null, null), (Input.ClickableObject, Input.OnTouchHandled));
        Assert.Single(_client.Analytics.Events.OfType<TutorialCompletionEvent>());
        Assert.Equal((true, false), (_tutorial.IsTutorialCompleted, _tutorial.CanBeEnabled));
    }

    [Fact]
    public void Progress_only_grows()
    {
        // Tuple parts are evaluated from left to right, so Progress is read after Set has run. 5
        // is refused as lower than 7, and 200,000 changes nothing once progress stands at 100,000.
        Assert.Equal((true, 7), (Set(7), _tutorial.Progress));
        Assert.Equal((false, 7), (Set(5), _tutorial.Progress));
        Assert.Equal((true, 100_000), (Set(100_000), _tutorial.Progress));
        Assert.Equal((false, 100_000), (Set(200_000), _tutorial.Progress));

        bool Set(int level)
        {
            var isSent = _tutorial.SetProgress(level);
            _client.Host.Run(0.5);
            return isSent;
        }
    }

    [Fact]
    public void Whoever_skips_a_tutorial_is_left_as_if_he_had_played_it()
    {
        // The list must be set before the skip, since LessonStep adds to it without a check for
        // null.
        LessonStep.Skipped.Value = [];
        Play();
        _tutorial.SkipTutorial();
        // Play stopped in Buy, so the steps skipped are that one and the one after it. Step 1 was
        // already played and is not among them.
        Assert.Equal([2, 3], LessonStep.Skipped.Value);
        Assert.Equal((false, 1), (_tutorial.IsRunning, _finished));
    }

    [Fact]
    public void A_tutorial_ends_with_its_scene()
    {
        Play();
        _tutorial.Object.Destroy();
        Assert.False(User.IsTutorialRunning);
    }

    private void Play()
    {
        _tutorial.Enable();
        _client.Host.Run(0.5);
    }
}

/// <summary>
/// A step whose answer to ShouldResume comes from the machine text, and which notes that it was
/// skipped. The machine names it by its type.
/// </summary>
public sealed class LessonStep : ResumableTutorialStep
{
    /// <summary>
    /// AsyncLocal keeps the list of one test apart from tests that run at the same time.
    /// </summary>
    internal static readonly AsyncLocal<List<int>> Skipped = new();

    [Field]
    public bool Resumes { get; init; }

    public override bool ShouldResume => Resumes;

    public override void SkipTutorialStep() => Skipped.Value!.Add(TutorialStep);
}
