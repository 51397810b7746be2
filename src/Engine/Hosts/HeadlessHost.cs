using System.Reflection;
using Gatehouse.Engine.Files;

namespace Gatehouse.Engine.Hosts;

/// <summary>Runs scenes without window, picture and sound, on a clock that it steps itself.</summary>
public sealed class HeadlessHost(Clock clock, ContentFolder content, IReadOnlyList<Assembly> libraries, params IEnumerable<Autofac.Module> modules)
    : Host(clock, Wire([new EngineModule(content, clock, libraries), .. modules]))
{
    public const float FrameTime = 1f / 60f;

    public override void RunFrames(long count)
    {
        for (; count > 0 && !Life.QuitWanted; count--)
        {
            RunFrame(FrameTime);
        }
    }

    /// <summary>Plays game time in frames of a sixtieth of a second, as fast as the machine allows.</summary>
    public void Run(double seconds)
    {
        var end = Clock.Time + seconds - (FrameTime / 2);
        while (Clock.Time < end && !Life.QuitWanted)
        {
            RunFrame(FrameTime);
        }
    }

    /// <summary>Minimises the program for a while: real time goes by, no frame runs.</summary>
    public void StayMinimised(double seconds)
    {
        Life.SetPaused(true);
        Clock.Skip(seconds);
        Life.SetPaused(false);
    }

    public void SetFocus(bool focus) => Life.SetFocus(focus);
}
