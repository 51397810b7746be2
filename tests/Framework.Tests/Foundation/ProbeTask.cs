/*
 * Supplies a task whose duration and failure are set from scene JSON, and the log in which it
 * notes its start. The installer registers Steps as a single instance, so tasks and test read and
 * write the same list.
 */
using Autofac;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Waiting;
using Gatehouse.Engine.Wiring;
using Gatehouse.Framework.Foundation.Tasks;

namespace Gatehouse.Framework.Tests.Foundation;

/// <summary>Notes that it has started, and takes its time or fails.</summary>
public sealed class ProbeTask : GameTask
{
    [Field]
    private readonly float _seconds = 0;

    [Field]
    private readonly bool _fails = false;

    [Inject]
    private readonly Steps _steps = null!;

    public override void DoStart()
    {
        // Noted before the failure below, so a broken task also appears in the log.
        _steps.Add(Object.Name);
        if (_fails)
        {
            throw new InvalidOperationException("broken on purpose");
        }

        Work().Forget();
    }

    private async Task Work()
    {
        // With zero seconds nothing is awaited, and Complete runs before DoStart returns. Tasks
        // that depend on this one can therefore start without any host time passing.
        if (_seconds > 0)
        {
            await Waits.Seconds(_seconds, this);
        }

        Complete();
    }
}

/// <summary>What has happened, in its order.</summary>
public sealed class Steps
{
    private readonly List<string> _steps = [];

    public string Text => string.Join(' ', _steps);

    public void Add(string step) => _steps.Add(step);

    public void Clear() => _steps.Clear();
}

public sealed class StepsInstaller : Installer
{
    public override void Install(ContainerBuilder builder) => builder.Single<Steps>();
}
