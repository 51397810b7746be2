/*
 * Checks how the Kernel boots and changes scenes and how the RestartManager starts the game anew,
 * along with alerts, loading screens and the popup for broken files. The constructor writes the
 * settings and scenes as JSON, loads Root, whose Services object yields the container, then loads
 * First and runs the host, so that each test begins in Main with the boot behind it. Probe tasks
 * in the scenes add their names to the shared Steps, whose text is the trace the tests compare.
 * Scene changes take several frames, so a test runs the host between a request and its result.
 */
using System.Numerics;
using Autofac;
using Gatehouse.Engine.Input;
using Gatehouse.Engine.Interface;
using Gatehouse.Engine.Interface.Pointing;
using Gatehouse.Engine.Logging;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Tests;
using Gatehouse.Engine.Wiring;
using Gatehouse.Framework.Backend.Accounts;
using Gatehouse.Framework.Backend.Client;
using Gatehouse.Framework.Data.Models;
using Gatehouse.Framework.Foundation.Messages;
using Gatehouse.Framework.Presentation.Menus;
using Gatehouse.Framework.Startup;
using Gatehouse.Framework.Startup.Screens;
using Gatehouse.Framework.Tests.Foundation;
using Xunit;

namespace Gatehouse.Framework.Tests.Startup;

public sealed class KernelTests : IDisposable
{
    /// <summary>
    /// The trace of one complete start: "boot" from the kernel's own tasks, "first" from the scene
    /// First, "enter" from Main, to which First leads on. A restart adds the same three again.
    /// </summary>
    private const string Start = "boot first enter";

    private readonly TestHost _test = new();
    private readonly ILifetimeScope _container;
    private readonly Steps _steps;
    private readonly Kernel _kernel;
    private readonly RestartManager _restarts;

    public KernelTests()
    {
        // Tests call scenes by these ids. The 30 is the number of idle seconds the inactivity test
        // stays just below and then exceeds.
        _test.Settings("""
            {"TaskManagerSettings": {}, "GameSettings": {},
             "KernelSettings": {"maxInactivityDuration": 30, "scenes": [
               {"sceneName": "First", "id": 0, "sceneControllerName": "FirstController"},
               {"sceneName": "Main", "id": 1, "sceneControllerName": "MainController"},
               {"sceneName": "Extra", "id": 2, "loadType": "ADDITIVE_ASYNC"},
               {"sceneName": "Trap", "id": 3, "sceneControllerName": "TrapController"},
               {"sceneName": "Torn", "id": 4, "sceneControllerName": "TornController"}]}}
            """);
        // The restart tasks are chained by their dependencies: Stop, then Enter, then Start. The
        // kernel is stopped before the initial scene is entered and started again after that. The
        // names of the components must match the classes, including Curtain and PlayerInstaller
        // below.
        _test.Scene("Root", """
            {"objects": [
              {"name": "Services", "components": {
                "FoundationInstaller": {}, "StepsInstaller": {}, "PlayerInstaller": {},
                "KernelInstaller": {"kernel": "/Kernel", "restartManager": "/Restart"}}},
              {"name": "Kernel", "components": {"Kernel": {"tasks": "", "brokenDataPopup": "/Popup"}, "TaskManager": {"taskContainer": ""}}, "children": [
                {"name": "boot", "components": {"ProbeTask": {"isBoot": true, "seconds": 0.1}}}]},
              {"name": "Red", "active": false, "components": {"Canvas": {}, "AlphaGroup": {"alpha": 0}, "Slider": {}, "Curtain": {"progressBar": ""}}},
              {"name": "Blue", "active": false, "components": {"Canvas": {}, "AlphaGroup": {"alpha": 0}, "Slider": {}, "Curtain": {"progressBar": ""}}},
              {"name": "Popup", "active": false, "components": {"Canvas": {}, "AlphaGroup": {"alpha": 0}, "Label": {}, "BrokenDataPopup": {"contentArea": "", "mistakeLabel": ""}}},
              {"name": "Restart", "components": {"RestartManager": {"restartTasks": "Tasks", "inactivityTasks": "Inactivity"}}, "children": [
                {"name": "Inactivity", "components": {"TaskManager": {"taskContainer": ""}}, "children": [{"name": "inactive", "components": {"ProbeTask": {}}}]},
                {"name": "Tasks", "components": {"TaskManager": {"taskContainer": ""}}, "children": [
                  {"name": "Stop", "components": {"TaskStopKernel": {}}},
                  {"name": "Enter", "components": {"TaskEnterInitialScene": {"dependencies": ["../Stop"]}}},
                  {"name": "Start", "components": {"TaskStartKernel": {"dependencies": ["../Enter"]}}}]}]}]}
            """);
        _test.Scene("First", """
            {"objects": [{"name": "FirstController", "components": {"SceneController": {"enterTasks": "Enter"}}, "children": [
              {"name": "Enter", "components": {"TaskManager": {"taskContainer": ""}}, "children": [
                {"name": "first", "components": {"ProbeTask": {}}},
                {"name": "Next", "components": {"TaskEnterScene": {"sceneName": "Main"}}}]}]}]}
            """);
        // Both probes take 0.1 seconds, which gives the tests time to step into the middle of an
        // exit or an enter.
        _test.Scene("Main", """
            {"objects": [{"name": "MainController", "components": {"SceneController": {"enterTasks": "Enter", "exitTasks": "Exit"}}, "children": [
              {"name": "Enter", "components": {"TaskManager": {"taskContainer": ""}}, "children": [{"name": "enter", "components": {"ProbeTask": {"isBoot": true, "seconds": 0.1}}}]},
              {"name": "Exit", "components": {"TaskManager": {"taskContainer": ""}}, "children": [{"name": "exit", "components": {"ProbeTask": {"isBoot": true, "seconds": 0.1}}}]}]}]}
            """);
        _test.Scene("Extra", """{"objects": [{"name": "Extra"}]}""");
        // Its exit task adds "trap" to the trace and then fails, so leaving this scene never comes
        // to an end by itself.
        _test.Scene("Trap", """
            {"objects": [{"name": "TrapController", "components": {"SceneController": {"exitTasks": ""}, "TaskManager": {"taskContainer": ""}}, "children": [
              {"name": "trap", "components": {"ProbeTask": {"isBoot": true, "fails": true}}}]}]}
            """);
        // The JSON breaks off on purpose. It does no harm until a test enters scene 4.
        _test.Scene("Torn", """{"objects": [{"name": "Torn" """);
        _container = _test.Host.Scenes.LoadRoot("Root").Services!.Container;
        _test.Host.Scenes.Load("First");
        _steps = _container.Resolve<Steps>();
        _kernel = _container.Resolve<Kernel>();
        _restarts = _container.Resolve<RestartManager>();
        // Long enough for the boot, First and the enter task of Main, so the trace equals Start
        // when a test begins.
        _test.Host.Run(3);
    }

    public void Dispose() => _test.Dispose();

    [Fact]
    public async Task An_alert_waits_for_an_answer_above_everything()
    {
        _test.Content("texts/en.json", """{"UI": {"UI_QUIT_ALERT_MESSAGE": "Stop playing?"}}""");
        _test.Scene("Alert", """
            {"objects": [{"name": "Alert", "active": false, "components": {"Canvas": {}, "AlphaGroup": {"alpha": 0},
              "NativeAlert": {"title": "Title", "message": "Message", "acceptButton": "Yes", "cancelButton": "No"}}, "children": [
                {"name": "Title", "components": {"Label": {}}}, {"name": "Message", "components": {"Label": {}}},
                {"name": "Yes", "components": {"Label": {}, "Button": {}}}, {"name": "No", "components": {"Label": {}, "Button": {}}}]}]}
            """);
        var sheet = _test.Host.Scenes.Load("Alert").Roots[0];
        var alert = sheet.Get<NativeAlert>()!;
        // Both are asked for at once, the quit alert first. The disconnection alert has to wait
        // until the first is answered.
        var (quits, retries) = (alert.ShowQuitAlert(), alert.ShowDisconnectionAlert());
        _test.Host.Run(0.5);
        Assert.Equal(("Stop playing?", true, false), (sheet.Find("Message")!.Get<Label>()!.Text, sheet.Find("No")!.Active, quits.IsCompleted));
        sheet.Find("Yes")!.Get<Button>()!.Click();
        // The second click comes before a frame has run. It must neither turn the Yes into a No
        // nor answer the alert that is waiting.
        sheet.Find("No")!.Get<Button>()!.Click();
        _test.Host.Run(1);
        Assert.True(quits.IsCompleted && await quits);
        // The disconnection alert is on show now, and it offers no No button.
        Assert.False(sheet.Find("No")!.Active);

        // A scene that comes meanwhile would withhold its buttons.
        _test.Scene("Next", """{"objects": [{"name": "EventSystem", "component": "FilteredInputModule"}]}""");
        var next = _test.Host.Scenes.Load("Next", _container).Roots[0].Get<FilteredInputModule>();
        _test.Host.Run(0.1);
        var pointers = _container.Resolve<PointerDispatch>();
        // The alert stays the filter for pointers although a new input module has arrived. Only
        // when it has been answered does the module take over, as the last line checks.
        Assert.Same(alert, pointers.Filter);
        _container.Resolve<PlayerInput>().Press(Key.Escape);
        _test.Host.Run(0.5);
        // Escape answers with false, even where there is no No button to press. Checking
        // IsCompleted first keeps the await from waiting for an alert still open.
        Assert.True(retries.IsCompleted && !await retries);
        Assert.Same(next, pointers.Filter);
    }

    [Fact]
    public void The_kernel_boots_enters_the_first_scene_and_leads_on()
    {
        Assert.Equal(Start, _steps.Text);
        Assert.Equal(("Main", "Main", "First", false), (_test.Host.Scenes.Active?.Name, _kernel.CurrentScene?.SceneName, _kernel.PreviousScene?.SceneName, _kernel.ChangingMainScene));
        Assert.Empty(_test.Errors);
    }

    [Fact]
    public void A_loaded_scene_is_left_and_entered_again_and_one_change_at_a_time_is_enough()
    {
        // Kept to show that entering Main from Main runs its exit and enter tasks but leaves the
        // same scene object active.
        var main = _test.Host.Scenes.Active;
        _kernel.EnterScene(1);
        _kernel.EnterScene(0);
        // An unknown id is reported as such even during a change, so it is looked up before the
        // kernel asks whether it is busy.
        _kernel.EnterScene(7);
        Assert.Equal(["EnterScene ignored, already changing scene", "The scene doesn't exist, id: 7"], _test.Errors);
        _test.Host.Run(1);
        Assert.Equal((Start + " exit enter", main), (_steps.Text, _test.Host.Scenes.Active));

        // Extra is loaded additively: it joins Main, which stays active and runs neither exit nor
        // enter.
        _kernel.EnterScene(2);
        _test.Host.Run(1);
        Assert.True(_test.Host.Scenes.IsLoaded("Extra"));
        Assert.Equal((Start + " exit enter", main), (_steps.Text, _test.Host.Scenes.Active));
    }

    [Fact]
    public void A_loading_screen_covers_the_change_and_leaves_when_another_one_begins()
    {
        var (red, blue) = (Curtain("Red"), Curtain("Blue"));

        // That it was there before says nothing about now.
        red.ShowInstantly();
        red.HideInstantly();
        _kernel.EnterScene(0, red);
        _test.Host.Run(0.1);
        // The screen is up but "exit" is missing, as the old scene isn't left before it is
        // covered.
        Assert.Equal((Start, true), (_steps.Text, red.Object.Active));
        _test.Host.Run(1);
        // First is active again but adds no second "first" and doesn't lead on to Main, so the
        // next change starts from here.
        Assert.Equal((Start + " exit", "First", false, 1f), (_steps.Text, _test.Host.Scenes.Active?.Name, red.IsVisible, red.Progress));

        _kernel.EnterScene(1, red);
        // This must fall between the end of Main's enter task and the moment red is gone. Whoever
        // changes the fade or the probe's 0.1 seconds has to choose it anew.
        _test.Host.Run(0.28);
        Assert.Equal((Start + " exit enter", true), (_steps.Text, red.IsVisible));
        _kernel.EnterScene(1, blue);
        _test.Host.Run(0.15);
        // Main's exit waits for blue to cover the scene, although red was still visible when the
        // change began.
        Assert.Equal(Start + " exit enter", _steps.Text);
        _test.Host.Run(2);
        Assert.Equal((Start + " exit enter exit enter", false, false), (_steps.Text, red.IsVisible, blue.IsVisible));
        Assert.Empty(_test.Errors);
    }

    [Fact]
    public void A_disagreement_with_the_server_starts_anew_even_in_the_middle_of_a_change()
    {
        var bus = _container.Resolve<MessageBusController>();
        // Given to the MessageBus itself, the event changes nothing. Sent through the
        // MessageBusController further down, it causes a restart and the one error logged.
        _container.Resolve<MessageBus>().Notify(new SyncErrorEvent(1));
        _test.Host.Run(1);
        Assert.Equal(Start, _steps.Text);

        _kernel.EnterScene(1);
        // Half of the 0.1 seconds Main's exit takes, so the event arrives in the middle of a
        // change.
        _test.Host.Run(0.05);
        bus.Notify(new SyncErrorEvent(1));
        _test.Host.Run(3);

        // The change under way is finished first, giving "exit enter". Then the restart leaves
        // Main with another "exit" and goes through the whole start.
        Assert.Equal($"{Start} exit enter exit {Start}", _steps.Text);
        Assert.False(_kernel.ChangingMainScene);
        Assert.Equal(["Sync Error event received"], _test.Errors);
    }

    [Fact]
    public void A_restart_leaves_a_scene_whose_exit_never_ends()
    {
        _kernel.EnterScene(3);
        _test.Host.Run(1);
        _kernel.EnterScene(1);
        _test.Host.Run(10);
        // Ten seconds later the change still hangs in the exit of Trap.
        Assert.Equal(("Trap", true), (_test.Host.Scenes.Active?.Name, _kernel.ChangingMainScene));

        _restarts.Restart();
        _test.Host.Run(3);
        // The restart drives the stuck change on: "trap" is followed by the "enter" of Main, the
        // scene asked for, and Main is then left in the usual way.
        Assert.Equal($"{Start} exit trap enter exit {Start}", _steps.Text);
    }

    [Fact]
    public void A_broken_file_is_named_to_the_player_until_the_game_goes_on()
    {
        var popup = _test.Host.Scenes.Root!.Roots.Single(root => root.Name == "Popup");
        _kernel.EnterScene(4);
        _test.Host.Run(1);
        // The message names the file and the line where reading failed, and the popup shows the
        // player the same words.
        Assert.StartsWith("scenes/Torn.json:1: ", Assert.Single(_test.Errors), StringComparison.Ordinal);
        Assert.Equal((true, _test.Errors[0]), (popup.Active, popup.Get<Label>()!.Text));

        _kernel.EnterScene(1);
        _test.Host.Run(1);
        Assert.False(popup.Active);

        // Of several in one frame the first counts.
        _kernel.EnterScene(4);
        // Both are logged before the next frame, and the popup keeps the first, so that the player
        // reads the cause and not what followed from it.
        Log.Exception(new DataFileException("cause"));
        Log.Exception(new DataFileException("consequence"));
        _test.Host.Run(1);
        Assert.Equal((true, "cause"), (popup.Active, popup.Get<Label>()!.Text));
    }

    [Fact]
    public void A_minute_in_the_background_starts_anew_and_less_does_not()
    {
        // The limit is 60 seconds and includes them: 59 are forgiven, 60 restart the game. With
        // the check disabled even 600 do nothing.
        _test.Host.StayMinimised(59);
        _test.Host.Run(3);
        Assert.Equal(Start, _steps.Text);

        _restarts.IsMinimizedCheckDisabled = true;
        _test.Host.StayMinimised(600);
        _test.Host.Run(3);
        Assert.Equal(Start, _steps.Text);

        _restarts.IsMinimizedCheckDisabled = false;
        _test.Host.StayMinimised(60);
        _test.Host.Run(3);
        Assert.Equal($"{Start} exit {Start}", _steps.Text);

        // A computer that slept says nothing of a pause.
        _test.Host.RunFrame(60);
        _test.Host.Run(3);
        Assert.Equal($"{Start} exit {Start} exit {Start}", _steps.Text);
    }

    [Fact]
    public void Inactivity_is_noticed_once_when_it_is_looked_for()
    {
        var input = _test.Host.Container.Resolve<PlayerInput>();
        // The check is off at first, and these 100 seconds aren't held against the player later:
        // after it is turned on, 29 more pass without a step.
        _test.Host.Run(100);
        _restarts.IsInactivityCheckDisabled = false;
        _test.Host.Run(29);
        input.Press(Vector2.One);
        // A finger held down counts as activity however long it rests, and the count starts again
        // on release. A running tutorial holds it back as well.
        _test.Host.Run(100);
        input.Release();
        _test.Host.Run(29);
        _container.Resolve<UserModel>().IsTutorialRunning = true;
        _test.Host.Run(100);
        Assert.Equal(Start, _steps.Text);

        _container.Resolve<UserModel>().IsTutorialRunning = false;
        _test.Host.Run(100);
        // 100 seconds would hold the limit of 30 three times, but "inactive" comes once, because
        // the check turns itself off.
        Assert.Equal((Start + " inactive", true), (_steps.Text, _restarts.IsInactivityCheckDisabled));
    }

    /// <summary>
    /// Red and Blue start out inactive, so Initialize is called here before a test uses them.
    /// Single throws unless just one root has the name.
    /// </summary>
    private Curtain Curtain(string name)
    {
        var curtain = _test.Host.Scenes.Root!.Roots.Single(root => root.Name == name).Get<Curtain>()!;
        curtain.Initialize();
        return curtain;
    }
}

/// <summary>
/// Adds nothing to LoadingScreen but a name by which the Root scene can list it as a component.
/// </summary>
public sealed class Curtain : LoadingScreen;

/// <summary>
/// Listed among the Services of Root, it registers the player's model and the server's time in the
/// container; the inactivity test sets IsTutorialRunning on that model.
/// </summary>
public sealed class PlayerInstaller : Installer
{
    public override void Install(ContainerBuilder builder)
    {
        builder.Single<UserModel>();
        builder.Single<ServerTimeController>();
    }
}
