using System.Security.Cryptography;
using System.Text;
using Autofac;
using Gatehouse.Engine.Files;
using Gatehouse.Engine.Hosts;
using Gatehouse.Engine.Wiring;
using Gatehouse.Framework.Backend.Signing;
using Gatehouse.Framework.Data.Json;
using Gatehouse.Framework.Data.Models;
using Gatehouse.Framework.Metagame.Clans;
using Gatehouse.Framework.Monetisation.Analytics;
using Xunit;

namespace Gatehouse.Framework.Tests.Data;

public sealed class GameModelsTests : IDisposable
{
    private const string File = """{"gameData": {"resources": {"gems": {"id": "gems", "premium": true}}}}""";

    private readonly PlayerFolder _folder = new(Directory.CreateTempSubdirectory("gatehouse-test-").FullName);
    private readonly Analytics _analytics = new();
    private readonly IContainer _container;

    public GameModelsTests()
    {
        var builder = new ContainerBuilder();
        builder.RegisterModule<InjectionModule>();
        builder.Existing(_folder);
        builder.Existing(_analytics);
        builder.Existing(new ApplicationLife());
        builder.Single<Preferences>();
        builder.Single<Signer>();
        builder.Existing(new JsonSystem(new ClanMemberJsonCreationConverter(() => new ClanMember())));
        builder.Single<GameStaticModel>();
        builder.Single<GameDynamicModel>();
        _container = builder.Build();
    }

    private GameStaticModel Static => _container.Resolve<GameStaticModel>();

    private GameDynamicModel Dynamic => _container.Resolve<GameDynamicModel>();

    private IJsonSystem Json => _container.Resolve<IJsonSystem>();

    public void Dispose()
    {
        _container.Dispose();
        Directory.Delete(_folder.Root, recursive: true);
    }

    [Fact]
    public void A_game_data_file_is_used_again_only_while_it_is_the_one_named()
    {
        var reply = new Reply(Static);
        var crc = Signer.Digest(File);
        Assert.False(Static.UseBundleInCache(reply, "data", crc));
        Assert.False(Static.SetAndSave(reply, "data", "another", File));
        Assert.False(Static.SetAndSave(reply, "data", Signer.Digest(File[1..]), File[1..]));
        Assert.Empty(Static.Resources);

        Assert.True(Static.SetAndSave(reply, "data", crc, File));
        Assert.Equal("gems", Static.GetPremiumResourceId());
        Static.Clear();
        Assert.False(Static.UseBundleInCache(reply, "newer data", crc));
        Assert.True(Static.UseBundleInCache(reply, "data", crc));
        Assert.Equal(["gems"], Static.Resources);

        _container.Resolve<Preferences>().Set("gdf", File + " ");
        Assert.False(Static.UseBundleInCache(reply, "data", crc));
    }

    [Fact]
    public void A_missing_definition_is_reported()
    {
        Assert.Null(Static.GetConfiguration());
        Assert.Equal("", Static.GetCrc("x"));
        Assert.Equal(
            [
                new ErrorEvent("MISSING_STATIC", ErrorEvent.ESeverity.Critical, "Missing static of type Configuration with id config"),
                new ErrorEvent("MISSING_STATIC", ErrorEvent.ESeverity.Critical, "Missing static of type Crc with id x"),
            ],
            _analytics.Events);
    }

    [Fact]
    public void Replies_merge_into_the_records_that_others_hold()
    {
        Json.PopulateObject("""
            {"quests": {"a": {"id": "a", "progress": [1]}}, "sales": {"old": {"id": "old"}}, "main_player": {"inventories": ["bag"]}}
            """, Dynamic);
        var (quest, hero) = (Dynamic.GetQuest("a")!, Dynamic.GetMainCharacter()!);
        var completed = new List<bool>();
        quest.SubscribeToCompletion(completed.Add);

        Json.PopulateObject("""
            {"quests": {"a": {"id": "a", "progress": [2], "is_completed": true}, "b": {"id": "b"}}, "items": null,
             "sales": {"new": {"id": "new"}}, "characters": {"MAIN_PLAYER": {"level": 7}}, "main_player": {"inventories": ["bag"]}}
            """, Dynamic);

        Assert.Same(quest, Dynamic.GetQuest("a"));
        Assert.Equal([2], quest.progress);
        Assert.Equal([false, true], completed);
        Assert.Equal(["a", "b"], Dynamic.Quests);
        Assert.Equal(["new"], Dynamic.Sales);
        Assert.Same(hero, Dynamic.GetMainCharacter());
        Assert.Equal(7, hero.level.Value);
        Assert.Equal(["bag"], hero.inventories);
        Assert.Empty(Dynamic.Characters);
        Assert.Equal(-1, Dynamic.GetProgressLevel("none"));

        Dynamic.Clear();
        Assert.Null(Dynamic.GetMainCharacter());
        Json.PopulateObject("""{"main_player": {"level": 8}}""", Dynamic);
    }

    private sealed record Reply(GameStaticModel gameData);

    private sealed class Analytics : IAnalyticsProvider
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

    private sealed class Signer : ISecuritySigner
    {
        public static string Digest(string text) => Convert.ToHexStringLower(MD5.HashData(Encoding.UTF8.GetBytes(text)));

        public string Sign(string text) => throw new NotSupportedException();

        public bool Check(string text, string signature) => throw new NotSupportedException();

        public string Md5(string text) => Digest(text);
    }
}
