using System.Net;
using Autofac;
using Gatehouse.Engine.Hosts;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Settings;
using Gatehouse.Engine.Tests;
using Gatehouse.Engine.Wiring;
using Gatehouse.Framework.Backend.Requests;
using Gatehouse.Framework.Foundation.Kernels;
using Gatehouse.Framework.Monetisation.Analytics;

namespace Gatehouse.Framework.Tests.Backend;

/// <summary>The whole server client in a headless host, before a server that the test plays.</summary>
internal sealed class ClientHost : IDisposable
{
    private readonly TestHost _test = new();
    private readonly Scene _scene;

    public ClientHost(string kernelSettings = "{}")
    {
        _test.Settings($$"""
            {
              "KernelSettings": {{kernelSettings}}, "GameSettings": {"APP_VERSION": 0.5}, "RankingSettings": {},
              "CoreServerSettings": {}
            }
            """);
        _scene = _test.Load("""
            {"objects": [
              {"name": "Server", "components": {
                "WebCallJsonEngine": {}, "GenericDownloader": {}, "CallGeoIp": {},
                "DIMessageBusInstaller": {}, "DIJsonInstaller": {}, "DiClanSystemInstaller": {}, "DIGameDataInstaller": {},
                "DICoreServerInstaller": {}, "DIRankingInstaller": {}, "DIAuthenticationSystemInstaller": {}, "ProbeInstaller": {}
              }}
            ]}
            """);
        Server = Get<ScriptedServer>();
        Analytics = Get<SpyAnalytics>();
    }

    public HeadlessHost Host => _test.Host;

    public IReadOnlyList<string> Errors => _test.Errors;

    public ScriptedServer Server { get; }

    public SpyAnalytics Analytics { get; }

    public T Get<T>()
        where T : notnull => _scene.Services!.Container.Resolve<T>();

    /// <summary>Sends a request and tells how it ended: "ok" or "fail", more than once if it did.</summary>
    public List<string> Call<T>(Action<T>? fill = null)
        where T : CallBase
    {
        var outcomes = new List<string>();
        var call = Get<CallFactory>().Create<T>()!;
        fill?.Invoke(call);
        call.Call(_ => outcomes.Add("ok"), _ => outcomes.Add("fail"));
        return outcomes;
    }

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

    public void Initialize()
    {
    }

    public void SetUserId(string userId)
    {
    }

    public void SetCurrencyCode(string currencyCode)
    {
    }

    public void Resume()
    {
    }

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
        builder.Settings<GameSettings>();
        builder.Single<SpyAnalytics>();
        builder.Single<ScriptedServer>();
        builder.Register<HttpMessageHandler>(container => container.Resolve<ScriptedServer>());
    }
}
