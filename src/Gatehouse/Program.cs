using System.Runtime.InteropServices;
using Gatehouse;
using Gatehouse.Engine;
using Gatehouse.Engine.Drawing;
using Gatehouse.Engine.Files;
using Gatehouse.Engine.Hosts;
using Gatehouse.Engine.Logging;
using Gatehouse.Framework.LocalServer;
using Gatehouse.Prison.Game;

const string StartScene = "Boot";
const int FramesBeforePicture = 60;
const int MostSecondsToEnd = 5;

// Whoever closes the game and thinks better of it finds the last one still saving.
const int MillisecondsToWaitForTheLast = 3000;

// Hardly anything that is made at the start is garbage soon: to look for it would keep the player waiting.
const long BytesBeforeCollection = 100 << 20;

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
var playsBuiltPrison = BuiltPrisons.IsPrison(options.Scene);
using var folder = playsBuiltPrison ? PlayerFolder.Passing()
    : options.Headless ? PlayerFolder.Chosen() ?? PlayerFolder.Passing()
    : PlayerFolder.Find();
if (!SpinWait.SpinUntil(folder.Claim, MillisecondsToWaitForTheLast))
{
    Log.Error($"Gatehouse is running already, with the player's files in {folder.Root}");
    return 1;
}

using var logFile = new LogFile(folder, clock);
var frames = options.Frames ?? (options.Picture is null ? long.MaxValue : FramesBeforePicture);
try
{
    var content = ContentFolder.Find();
    if (playsBuiltPrison)
    {
        BuiltPrisons.Write(folder, options.Scene!);
    }

    Autofac.Module[] modules = [new PlayerFolderModule(folder), new ServerBehaviourModule(options.Server)];
    ApplicationLife? life = null;
    DateTime? asked = null;
    void EndSoon(PosixSignalContext signal)
    {
        // Whoever closes a session often asks twice at once. Asked again later, the system ends the program itself.
        asked ??= DateTime.UtcNow;
        signal.Cancel = life is not null && DateTime.UtcNow < asked.Value.AddSeconds(MostSecondsToEnd);
        life?.Quit();
    }

    // They hold to the very end: the host saves on its way out, and the second signal may come after that.
    var terminate = PosixSignalRegistration.Create(PosixSignal.SIGTERM, EndSoon);
    var hangUp = PosixSignalRegistration.Create(PosixSignal.SIGHUP, EndSoon);
    var interrupt = PosixSignalRegistration.Create(PosixSignal.SIGINT, EndSoon);
    AppDomain.CurrentDomain.ProcessExit += (_, _) => GC.KeepAlive((terminate, hangUp, interrupt));
    GC.TryStartNoGCRegion(BytesBeforeCollection);
    using Host host = options.Headless
        ? new HeadlessHost(clock, content, Libraries.All, modules)
        : WindowHost.Open("Gatehouse", options.Size, clock, content, Libraries.All, modules);
    life = host.Life;
    host.Scenes.Open(playsBuiltPrison || options.Scene is null ? StartScene : options.Scene);
    host.RunFrames(frames);
    if (options.Picture is not null)
    {
        Picture.Save(options.Picture);
    }

    return 0;
}
catch (Exception error) when (FindMistake(error) is { } mistake)
{
    Log.Error(mistake);
    return 1;
}
catch (Exception error)
{
    Log.Exception(error);
    return 1;
}

// What needs no stack to be understood. The outermost one names its file.
static string? FindMistake(Exception? error) => error switch
{
    DataFileException or IOException or UnauthorizedAccessException or PlatformNotSupportedException => error.Message,
    null => null,
    _ => FindMistake(error.InnerException),
};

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
