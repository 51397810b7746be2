using Gatehouse.Engine.Files;
using Gatehouse.Engine.Logging;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Waiting;
using Gatehouse.Framework.Analytics;
using Gatehouse.Framework.Backend;
using Gatehouse.Framework.Backend.Client;

namespace Gatehouse.Prison.Tutorials;

/// <summary>Remembers on this device how far the player has come in each tutorial, and tells the game server what he has completed.</summary>
public sealed class TutorialProgressService(
    TutorialSettings settings, Preferences preferences, WebCallJsonEngine server, IAnalyticsProvider analytics, Scene scene)
{
    private const string Category = "Tutorial";

    public bool IsCompleted(ETutorial id) => IsCompleted(id, settings.Of(id).Steps);

    public bool IsCompleted(ETutorial id, int step) => preferences.GetInt(NameOf(id), settings.Of(id).LastCompletedStep) >= step;

    /// <summary>Keeps the step, also one before the last. The first one reports the start, and the last one completes the tutorial.</summary>
    public void CompleteStep(ETutorial id, int step)
    {
        Keep(id, step);
        analytics.SendEvent(new DesignEvent($"{step:00}", Categories: [Category, NameOf(id), "Steps"]));
        if (step == 1)
        {
            analytics.SendEvent(new DesignEvent("Start", Categories: [Category, NameOf(id)]));
        }
        else if (IsCompleted(id))
        {
            Complete(id);
        }
    }

    public void Complete(ETutorial id)
    {
        var steps = settings.Of(id).Steps;
        Keep(id, steps);
        server.Send(new CallProgressSet { Chapter = NameOf(id), CurrentLevel = steps }, scene).Forget();
        analytics.SendEvent(new DesignEvent("Finish", Categories: [Category, NameOf(id)]));
    }

    private static string NameOf(ETutorial id) => Enum.GetName(id)!;

    private void Keep(ETutorial id, int step)
    {
        preferences.Set(NameOf(id), step);
        Log.Info($"#Tutorial# Completed step {step} of tutorial {id} on device.");
    }
}
