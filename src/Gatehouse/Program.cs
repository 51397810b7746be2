using System.Runtime.InteropServices;
using Gatehouse;
using Gatehouse.Engine.Drawing;
using Gatehouse.Engine.Files;
using Gatehouse.Engine.Hosts;
using Gatehouse.Engine.Logging;
using Gatehouse.Engine.Scenes;
using Gatehouse.Framework.Backend.LocalServer;

const string StartScene = "Boot";
const int FramesBeforePicture = 60;

Options options;
try
{
    options = Options.Read(args);
}
catch (FormatException error)
{
    Console.Error.WriteLine(error.Message);
    return 2;
}

if (options.ShowHelp)
{
    Console.WriteLine(Options.Help);
    return 0;
}

Log.Written += Show;
AppDomain.CurrentDomain.UnhandledException += (_, lost) => Log.Exception((Exception)lost.ExceptionObject, "The program ends");
Clock clock = options.Headless ? new Clock() : new SystemClock();
using var folder = options.Headless ? PlayerFolder.Passing() : PlayerFolder.Find();
if (!folder.Claim())
{
    Log.Error($"Gatehouse is running already, with the player's files in {folder.Root}");
    return 1;
}

using var logFile = new LogFile(folder, clock);
var frames = options.Frames ?? (options.Picture is null ? long.MaxValue : FramesBeforePicture);
try
{
    var content = ContentFolder.Find();
    Autofac.Module[] modules = [new PlayerFolderModule(folder), new ServerBehaviourModule(options.Server)];
    using Host host = options.Headless
        ? new HeadlessHost(clock, content, Libraries.All, modules)
        : WindowHost.Open("Gatehouse", options.Width, options.Height, clock, content, Libraries.All, modules);
    using var terminate = PosixSignalRegistration.Create(PosixSignal.SIGTERM, EndSoon);
    using var hangUp = PosixSignalRegistration.Create(PosixSignal.SIGHUP, EndSoon);
    using var interrupt = PosixSignalRegistration.Create(PosixSignal.SIGINT, EndSoon);
    void EndSoon(PosixSignalContext signal)
    {
        // Asked a second time, the system ends the program itself.
        signal.Cancel = !host.Life.QuitWanted;
        host.Life.Quit();
    }

    host.Scenes.Open(options.Scene ?? StartScene);
    host.RunFrames(frames);
    if (options.Picture is not null)
    {
        Picture.Save(options.Picture);
    }

    return 0;
}
catch (Exception error) when (error.GetBaseException() is DataFileException or IOException or UnauthorizedAccessException or PlatformNotSupportedException)
{
    Log.Error(error.GetBaseException().Message);
    return 1;
}
catch (Exception error)
{
    Log.Exception(error);
    return 1;
}

static void Show(LogLevel level, string line)
{
    try
    {
        (level == LogLevel.Info ? Console.Out : Console.Error).WriteLine($"{level}: {line}");
    }
    catch (IOException)
    {
        // The terminal is closed or its file can't grow. The log file has the line.
    }
}
