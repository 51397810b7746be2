using System.Reflection;
using Gatehouse;
using Gatehouse.Engine.Drawing;
using Gatehouse.Engine.Hosts;
using Gatehouse.Engine.Logging;
using Gatehouse.Engine.Scenes;

const string StartScene = "World";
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

Log.Written += (level, line) => (level == LogLevel.Info ? Console.Out : Console.Error).WriteLine($"{level}: {line}");
Assembly[] libraries = [Assembly.Load("Gatehouse.Framework"), Assembly.Load("Gatehouse.Prison")];
var frames = options.Frames ?? (options.Picture is null ? long.MaxValue : FramesBeforePicture);
try
{
    var content = ContentFolder.Find();
    if (options.Headless)
    {
        using var headless = new HeadlessHost(new Clock(), content, libraries);
        headless.Scenes.Load(options.Scene ?? StartScene);
        headless.Run(frames == long.MaxValue ? double.PositiveInfinity : frames * (double)HeadlessHost.FrameTime);
        return 0;
    }

    using var window = Window.Open("Gatehouse", options.Width, options.Height);
    using var host = new WindowHost(new SystemClock(), content, libraries, new DrawingModule());
    host.Scenes.Load(options.Scene ?? StartScene);
    host.Run(frames);
    if (options.Picture is not null)
    {
        Picture.Save(options.Picture);
    }

    return 0;
}
catch (Exception error) when (error is DataFileException or IOException or PlatformNotSupportedException)
{
    Console.Error.WriteLine(error.Message);
    return 1;
}
