/*
 * Ties a container, a clock and the frame loop together; a derived host builds the container with
 * Wire and decides in RunFrames when RunFrame is called. From construction to Dispose, MainThread
 * is the synchronization context of the constructing thread, so both belong on that thread.
 */
using Autofac;
using Gatehouse.Engine.Frames;
using Gatehouse.Engine.Logging;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Waiting;

namespace Gatehouse.Engine.Hosts;

/// <summary>Runs scenes: holds the application-wide container and drives one frame after the other.</summary>
public abstract class Host : IDisposable
{
    private readonly Frame _frame;
    /// <summary>
    /// Field initialisers run before the constructor's body, so this still sees the context that
    /// the constructor then replaces.
    /// </summary>
    private readonly SynchronizationContext? _contextBefore = SynchronizationContext.Current;

    protected Host(Clock clock, ILifetimeScope container)
    {
        Container = container;
        Clock = clock;
        Life = container.Resolve<ApplicationLife>();
        Scenes = container.Resolve<SceneService>();
        // From here on, an await on this thread posts its continuation to MainThread, and it goes
        // on when a frame calls RunPosted.
        SynchronizationContext.SetSynchronizationContext(container.Resolve<MainThread>());
        _frame = container.Resolve<Frame>();
        // The event is static and would keep this host alive, so Dispose has to unsubscribe.
        TaskScheduler.UnobservedTaskException += LogUnobserved;
    }

    public ILifetimeScope Container { get; }

    public SceneService Scenes { get; }

    public ApplicationLife Life { get; }

    protected Clock Clock { get; }

    /// <summary>Runs so many frames, unless the program is to end before.</summary>
    public abstract void RunFrames(long count);

    /// <summary>Runs one frame, so many seconds after the last one.</summary>
    public void RunFrame(float seconds)
    {
        // The step comes first because the frame reads DeltaTime from this clock.
        Clock.Step(seconds);
        _frame.Run();
    }

    public void Dispose()
    {
        Dispose(true);
        GC.SuppressFinalize(this);
    }

    /// <summary>Lets everything that saves finish, and ends all scenes.</summary>
    protected virtual void Dispose(bool disposing)
    {
        if (disposing)
        {
            Life.SetQuitting();
            Scenes.EndAll();
            // Ending scenes can still post work or release waits, which no later frame would run.
            _frame.EndWaits();
            TaskScheduler.UnobservedTaskException -= LogUnobserved;
            SynchronizationContext.SetSynchronizationContext(_contextBefore);
            // Last, because the calls above still use services that it owns.
            Container.Dispose();
        }
    }

    /// <summary>
    /// Static, as hosts call it before their base constructor runs; WindowHost does so on another
    /// thread, where MainThread is not the context.
    /// </summary>
    protected static ILifetimeScope Wire(params IEnumerable<Module> modules)
    {
        var builder = new ContainerBuilder();
        foreach (var module in modules)
        {
            builder.RegisterModule(module);
        }

        return builder.Build();
    }

    /// <summary>
    /// Raised when a failed task is garbage collected, so the log entry can come long after the
    /// failure.
    /// </summary>
    private static void LogUnobserved(object? sender, UnobservedTaskExceptionEventArgs lost)
    {
        foreach (var error in lost.Exception.InnerExceptions)
        {
            Log.Exception(error, "Nobody awaited");
        }

        lost.SetObserved();
    }
}
