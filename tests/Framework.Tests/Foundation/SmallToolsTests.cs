/*
 * Gathers short checks of helpers that need little set-up: named values, languages, assertions,
 * micro tasks and particle effects. The class is itself the wait owner for the routine tasks, and
 * its TestHost collects errors and moves time forward for the effect. Reports stands in for the
 * analytics provider and records what AssertionSystem sends, while Tool is a small EnumBaseType
 * with a default.
 */
using Gatehouse.Engine.Tests;
using Gatehouse.Engine.Waiting;
using Gatehouse.Framework.Analytics;
using Gatehouse.Framework.Foundation;
using Gatehouse.Framework.Foundation.Formatting;
using Gatehouse.Framework.Foundation.Tasks;
using Xunit;

namespace Gatehouse.Framework.Tests.Foundation;

public sealed class SmallToolsTests : IWaitOwner, IDisposable
{
    private readonly TestHost _test = new();

    /// <summary>
    /// This token is never cancelled, so the owner does not cut a routine short.
    /// </summary>
    public CancellationToken Lifetime => CancellationToken.None;

    public void Dispose() => _test.Dispose();

    [Fact]
    public void A_text_names_a_member_in_any_case_or_the_default()
    {
        // Spaces around the text and its case are ignored.
        Assert.Same(Tool.HAMMER, EnumBaseType.Parse<Tool>(" hammer "));
        Assert.Equal([Tool.HAMMER, Tool.NONE], EnumBaseType.Parse<Tool>(["HAMMER", "spoon"]));
        // The unknown spoon was turned into the default NONE, and that left exactly one error.
        Assert.Equal($"spoon is not defined for type {typeof(Tool).FullName}", Assert.Single(_test.Errors));
        // Order follows the names and not the declarations: none sorts after hammer. Null sorts
        // behind a member.
        Assert.Equal((1, -1), (Tool.NONE.CompareTo(Tool.HAMMER), Tool.NONE.CompareTo(null)));
    }

    /// <summary>
    /// The language code at the start decides, with or without a country and encoding; a locale
    /// without a known language falls back to English.
    /// </summary>
    [Theory]
    [InlineData("es_ES.UTF-8", "Spanish")]
    [InlineData("pt", "Portuguese")]
    [InlineData("C.UTF-8", "English")]
    [InlineData("", "English")]
    public void The_game_server_knows_languages_by_their_english_names(string locale, string language) =>
        Assert.Equal(language, LanguageUtil.GetLanguage(locale));

    [Fact]
    public void A_failed_assertion_is_reported_and_the_answer_does_not_depend_on_the_mode()
    {
        var reports = new Reports();
        AssertionSystem assertions = new AssertionSystem(new AssertionSystemSettings(), reports);

        Assert.False(assertions.IsEqual(0, 17, "Call failed"));
        // OnTrue turns round what is reported, not what is returned. This unequal pair returns
        // false silently, while the equal pair in the next line returns true and reports "Not 5".
        Assert.False(assertions.IsEqual(0, 17, "Call failed", EErrorMode.OnTrue));
        Assert.True(assertions.IsEqual(5, 5, errorMode: EErrorMode.OnTrue));
        Assert.True(assertions.IsEqual(0.1f + 0.2f, 0.3f));
        Assert.False(assertions.IsNotEqual("a", "a"));
        Assert.False(assertions.IsTrue(false));
        Assert.False(assertions.IsEqual(new object(), null));
        // Seven calls give five reports: the silent OnTrue call and the matching floats add none.
        Assert.Equal(
            [
                "Call failed|Expected: 0 Received: 17", "Failed Assertion|Expected: Not 5 Received: 5",
                "Failed Assertion|Expected: Not a Received: a", "Failed Assertion|Expected: true Received: False",
                "Failed Assertion|Expected: System.Object Received: null",
            ],
            reports.Messages);

        assertions = new AssertionSystem(new AssertionSystemSettings { SendAnalyticOnError = false }, reports);
        Assert.False(assertions.IsTrue(false));
        // With sending switched off the answer is still false, but the count stays at five.
        Assert.Equal(5, reports.Messages.Count);
    }

    [Fact]
    public void What_follows_a_micro_task_needs_its_success()
    {
        var calls = "";
        var failing = MicroTaskFactory.CreateMicroTask(() => throw new InvalidOperationException("no"), error => calls += error.Message);
        // The failure stops the chain, so the follower never adds its word, and the handler is
        // called once over both runs.
        failing.Then(() => calls += "never").Run();
        failing.Run();
        Assert.Equal("no", calls);
        // The action's ArgumentException surfaces as InvalidOperationException when no handler was
        // given.
        Assert.Throws<InvalidOperationException>(MicroTaskFactory.CreateMicroTask(() => throw new ArgumentException("no")).Run);

        MicroTaskFactory.CreateRoutineMicroTask(this, _ => Task.CompletedTask).Then(() => calls += " then").Run();
        MicroTaskFactory.CreateRoutineMicroTask(this, Fail, error => calls += error.Message).Then(() => calls += "never").Run();
        Assert.Equal("no then no", calls);

        static Task Fail(Action<Exception> fail)
        {
            // Failure is told through the callback alone, since the returned task is a completed
            // one.
            fail(new InvalidOperationException(" no"));
            return Task.CompletedTask;
        }
    }

    [Fact]
    public void An_effect_plays_on_demand_and_leaves_with_its_object()
    {
        _test.Content("effects/Puff.txt", "burst 5 disc 0.2 #FFFFFF up 1 for 0.5");
        var puff = _test.Load("""{"objects": [{"name": "Puff", "active": false, "components": {"Effect": {"name": "Puff"}, "ParticleBehaviour": {}}}]}""").Roots[0];
        var behaviour = puff.Get<ParticleBehaviour>()!;

        // Play switches the inactive object on. The effect lasts 0.5 seconds, so it is still
        // active after 0.4 and off again after 0.6.
        behaviour.Play();
        _test.Host.Run(0.4);
        Assert.True(puff.Active);
        _test.Host.Run(0.2);
        Assert.False(puff.Active);

        behaviour.Play();
        // Destroys the object while the effect is playing, which must not leave an error behind.
        puff.Destroy();
        Assert.Empty(_test.Errors);
    }

    private sealed class Reports : IAnalyticsProvider
    {
        public List<string> Messages { get; } = [];

        public bool SendEvent(IEvent analyticsEvent)
        {
            var error = Assert.IsType<ErrorEvent>(analyticsEvent);
            Assert.Equal(("ASSERTION_FAILED", ErrorEvent.ESeverity.Debug), (error.Name, error.Severity));
            // Keeps the first two lines, the title and the comparison, so the rest of the message
            // does not affect the expected texts.
            Messages.Add(string.Join('|', error.Message.Split('\n')[..2]));
            return true;
        }
    }

    private sealed class Tool(string name) : EnumBaseType(name)
    {
        /// <summary>
        /// Reference identity matters here: Parse has to return these very instances.
        /// </summary>
        public static readonly Tool NONE = new("none");
        public static readonly Tool HAMMER = new("hammer");

        public override EnumBaseType GetDefaultValue() => NONE;
    }
}
