using System.Net;
using Autofac;
using Gatehouse.Engine.Files;
using Gatehouse.Engine.Hosts;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Settings;
using Gatehouse.Engine.Tests;
using Gatehouse.Engine.Texts;
using Gatehouse.Engine.Waiting;
using Gatehouse.Engine.Wiring;
using Gatehouse.Framework.Analytics;
using Gatehouse.Framework.Backend.Accounts;
using Gatehouse.Framework.Backend.Client;
using Gatehouse.Framework.Data.Json;
using Gatehouse.Framework.Data.Models;
using Gatehouse.Framework.Foundation.Messages;
using Gatehouse.Framework.Foundation.Tasks;
using Gatehouse.Framework.LocalServer;
using Gatehouse.Framework.Saves;
using Gatehouse.Framework.Startup;
using Xunit;

namespace Gatehouse.Framework.Tests.Backend;

/// <summary>The whole server client in a headless host, before a server that the test plays or before the game's own.</summary>
internal sealed class ClientHost : IDisposable
{
    private readonly TestHost _test;
    private readonly Scene _scene;

    /// <param name="folder">Set, the game's own server answers, and keeps its records there.</param>
    /// <param name="serverSettings">What the settings of the server say.</param>
    /// <param name="requiredVersion">The oldest version of the game that the server lets in; this one is 0.5.</param>
    /// <param name="prepare">Adds content of the test's own.</param>
    public ClientHost(PlayerFolder? folder = null, string serverSettings = "{}", float requiredVersion = 0, Action<TestHost>? prepare = null)
    {
        _test = new TestHost(folder is null ? [] : [new PlayerFolderModule(folder)]);
        _test.Settings($$"""
            {
              "KernelSettings": {}, "GameSettings": {"APP_VERSION": 0.5}, "TaskManagerSettings": {}, "RankingSettings": {},
              "AssertionSystemSettings": {}, "CustomAtlasSettings": {}, "CoreServerSettings": {{serverSettings}}
            }
            """);
        _test.Content("game-data.json", $$$$"""
            {"gameData": {
              "config": {"config": {"required_version": {{{{requiredVersion}}}}}},
              "resources": {"gems": {"id": "gems", "initial": 50}, "gold": {"id": "gold", "initial": 0}},
              "inApps": {
                "few": {"id": "few", "sku": "few_gems", "resource1": "gems", "amount1": 100, "resource2": "-", "resource3": "-"},
                "many": {"id": "many", "sku": "many_gems", "resource1": "gems", "amount1": 1000, "resource2": "-", "resource3": "-"}
              }
            }}
            """);
        prepare?.Invoke(_test);
        _scene = _test.Load($$"""
            {"objects": [
              {"name": "Server", "components": {
                "WebCallJsonEngine": {}, "CallGeoIp": {},
                "FoundationInstaller": {}, "AnalyticsInstaller": {}, "CoreServerInstaller": {}, "AssetsInstaller": {}, "ProbeInstaller": {}, "{{(folder is null ? "ScriptedServerInstaller" : "LocalServerInstaller")}}": {}
              } },
              {"name": "EventSystem", "components": {"FilteredInputModule": {}, "UISystemInstaller": {} } },
              {"name": "SignIn", "components": {"TaskAuthenticate": {} } },
              {"name": "Login", "components": {"TaskManager": {"taskContainer": ""}, "TaskLoginOrRegister": {"isBoot": true} } }
            ]}
            """);
        Server = Get<ScriptedServer>();
        Analytics = Get<SpyAnalytics>();
    }

    /// <summary>How the game's own server behaves.</summary>
    public ServerBehaviour Behaviour => Get<ServerBehaviour>();

    public HeadlessHost Host => _test.Host;

    public IReadOnlyList<string> Errors => _test.Errors;

    public ScriptedServer Server { get; }

    public SpyAnalytics Analytics { get; }

    public T Get<T>()
        where T : notnull => _scene.Services!.Container.Resolve<T>();

    /// <summary>Sends a request and tells how it ends: "ok", "fail" or, for those who hear nothing of it, "dropped".</summary>
    public List<string> Call(CallBase call)
    {
        var outcomes = new List<string>();
        Listen().Forget();
        return outcomes;

        async Task Listen()
        {
            try
            {
                await Get<WebCallJsonEngine>().Send(call, _scene);
                outcomes.Add(call.IsOk ? "ok" : "fail");
            }
            catch (OperationCanceledException)
            {
                outcomes.Add("dropped");
            }
        }
    }

    /// <summary>Sends a request, gives it time and tells the code of its answer.</summary>
    public int Ask(CallBase call)
    {
        Call(call);
        Host.Run(0.1);
        return call.ErrorCode;
    }

    /// <summary>Starts the login, and gives it time.</summary>
    /// <returns>"ok", or the result and the code of the failure.</returns>
    public string Login(float seconds = 1)
    {
        var outcomes = new List<string>();
        var bus = Get<MessageBus>();
        Action<LoginOkEvent> onOk = _ => outcomes.Add("ok");
        Action<LoginErrorEvent> onError = error => outcomes.Add($"{error.Result} {error.ErrorCode}");
        bus.Subscribe(onOk);
        bus.Subscribe(onError);
        _scene.Roots[^1].Get<TaskManager>()!.StartTasks();
        Host.Run(seconds);
        bus.UnSubscribe(onOk);
        bus.UnSubscribe(onError);
        return string.Join(", ", outcomes);
    }

    /// <summary>Waits for other threads. The game's time stands still, or its patience would end at once.</summary>
    public void RunUntil(Func<bool> condition) => Assert.True(SpinWait.SpinUntil(
        () =>
        {
            Host.RunFrame(0);
            return condition();
        },
        TimeSpan.FromSeconds(20)));

    public void Dispose() => _test.Dispose();
}

/// <summary>Answers every request with the next text of a list; one that is null loses the connection.</summary>
internal sealed class ScriptedServer : HttpMessageHandler
{
    public Queue<string?> Replies { get; } = new();

    public List<string> Paths { get; } = [];

    public List<(string Data, string Signature)> Posts { get; } = [];

    public bool IsSilent { get; set; }

    protected override async Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken cancellationToken)
    {
        Paths.Add(request.RequestUri!.AbsolutePath);
        if (request.Content is not null)
        {
            var fields = (await request.Content.ReadAsStringAsync(cancellationToken)).Split('&')
                .Select(field => field.Split('=')).ToDictionary(field => field[0], field => WebUtility.UrlDecode(field[1]));
            Posts.Add((fields["data"], fields["data2"]));
        }

        if (IsSilent)
        {
            await Task.Delay(Timeout.Infinite, cancellationToken);
        }

        return new HttpResponseMessage
        {
            Content = new StringContent(Replies.Dequeue() ?? throw new HttpRequestException("The connection is lost")),
        };
    }
}

internal sealed class SpyAnalytics : IAnalyticsProvider
{
    public List<IEvent> Events { get; } = [];

    public bool SendEvent(IEvent analyticsEvent)
    {
        Events.Add(analyticsEvent);
        return true;
    }
}

public sealed class ProbeInstaller : Installer
{
    public override void Install(ContainerBuilder builder)
    {
        builder.Settings<KernelSettings>();
        builder.Single<JsonSystem>();
        builder.Single<GameStaticModel>();
        builder.Single<GameDynamicModel>();
        builder.Single<SpyAnalytics>();
        builder.Single<SaveRemoteServiceCore>();
        builder.Single<ScriptedServer>();
        builder.Single<ServerBehaviour>();
        builder.Single<TextService>();
    }
}

public sealed class ScriptedServerInstaller : Installer
{
    public override void Install(ContainerBuilder builder) => builder.Register<HttpMessageHandler>(container => container.Resolve<ScriptedServer>());
}
