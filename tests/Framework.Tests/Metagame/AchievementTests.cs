/*
 * Takes one AchievementSystem through a whole session: refused before sign-in, filled in steps
 * after it, and blank again once the user signs off. The system, the platform and the message bus
 * come from or are built on the same ClientHost, so the events collected in a list show which
 * calls had an effect, and in what order.
 */
using Gatehouse.Engine.Files;
using Gatehouse.Framework.Backend.Accounts;
using Gatehouse.Framework.Foundation.Messages;
using Gatehouse.Framework.Metagame.Achievements;
using Gatehouse.Framework.Tests.Backend;
using Xunit;

namespace Gatehouse.Framework.Tests.Metagame;

public sealed class AchievementTests : IDisposable
{
    private readonly ClientHost _client = new();

    public void Dispose() => _client.Dispose();

    [Fact]
    public void Whoever_is_signed_in_collects_achievements_step_by_step()
    {
        var (platform, messages, told) = (_client.Get<AuthenticationSystem>(), _client.Get<MessageBus>(), new List<string>());
        var settings = new AchievementSettings { NativeIds = new Dictionary<string, string> { ["builder"] = "native", ["guard"] = "other" } };
        var achievements = new AchievementSystem(settings, platform, _client.Get<Preferences>(), messages);
        messages.Subscribe<AchievementProgressUpdatedEvent>(progress => told.Add($"{progress.NativeId} +{progress.ProgressDelta}"));
        messages.Subscribe<AchievementUnlockedEvent>(unlocked => told.Add($"{unlocked.Id} unlocked"));
        // No user is signed in yet, so both calls answer false, and the exact list compared below
        // shows that they published nothing either.
        Assert.Equal((false, false), (achievements.Unlock("builder"), achievements.AddProgress("builder", 5)));

        platform.Authenticate();
        Assert.Equal((false, true), (achievements.AddProgress("unknown", 60), achievements.AddProgress("builder", 60)));
        Assert.Equal((60, false), (achievements.GetProgress("builder"), achievements.IsUnlocked("builder")));
        Assert.True(achievements.AddProgress("builder", 60));
        Assert.True(achievements.IsUnlocked("builder"));
        Assert.Equal((true, true), (achievements.Unlock("guard"), achievements.IsUnlocked("guard")));
        // The second step is told as the full 60, though progress had already passed from 60 to
        // unlocked. Unlocking "guard" directly tells no progress.
        Assert.Equal(["native +60", "native +60", "builder unlocked", "guard unlocked"], told);

        platform.SignOff();
        Assert.Equal((0, false), (achievements.GetProgress("builder"), achievements.IsUnlocked("builder")));
    }
}
