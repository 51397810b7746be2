using Autofac;
using Gatehouse.Engine;
using Gatehouse.Engine.Files;
using Gatehouse.Engine.Hosts;
using Gatehouse.Engine.Interface;
using Gatehouse.Engine.Logging;
using Gatehouse.Engine.Tests;
using Gatehouse.Framework.Data.Models;
using Xunit;

namespace Gatehouse.Prison.Tests.Town;

/// <summary>Plays the example game from its own content, before its own server, without a window.</summary>
internal sealed class TownHost : IDisposable
{
    private const float SecondsToEnter = 1;

    private readonly string _folder = Directory.CreateTempSubdirectory("gatehouse-town-").FullName;
    private readonly Clock _clock = new();

    public TownHost() => Host = Open();

    public HeadlessHost Host { get; private set; }

    /// <summary>Warnings and errors of the log, among them each request that the server has refused.</summary>
    public LogLines Complaints { get; } = new(LogLevel.Warning);

    public T Get<T>()
        where T : notnull => Host.Scenes.ContainerOf(Host.Scenes.Active).Resolve<T>();

    public int Amount(string resource) => Get<UserController>().GetResourceAmount(resource);

    /// <summary>Gives the server time to answer.</summary>
    public T Wait<T>(Task<T> request)
    {
        Host.Run(0.5);
        Assert.True(request.IsCompletedSuccessfully);
        return request.Result;
    }

    /// <summary>Clicks the button of that name, or one at the end of a path that begins with a name.</summary>
    public void Press(string path)
    {
        var names = path.Split('/', 2);
        var found = Host.Scenes.FindByName(names[0])!;
        (names.Length > 1 ? found.Find(names[1])! : found).Get<Button>()!.Click();
        Host.Run(0.3);
    }

    /// <summary>Ends the game and begins it anew, with the same player.</summary>
    public void Restart()
    {
        Host.Dispose();
        Host = Open();
    }

    public void Dispose()
    {
        Host.Dispose();
        Complaints.Dispose();
        Directory.Delete(_folder, true);
    }

    private HeadlessHost Open()
    {
        var host = new HeadlessHost(_clock, ContentFolder.Find(), Libraries.All, new PlayerFolderModule(new PlayerFolder(_folder)));
        host.Scenes.Open("Town");
        host.Run(SecondsToEnter);
        return host;
    }
}
