/*
 * Lets the player sign in, add progress to one achievement or unlock it. State reads the
 * platform's UserId and the progress afresh, so it follows what the buttons have done.
 */
using Gatehouse.Framework.Backend.Accounts;
using Gatehouse.Framework.Metagame.Achievements;

namespace Gatehouse.Examples.Town.Services;

/// <summary>Collects an achievement. The platform keeps it for whoever has signed in.</summary>
public sealed class AchievementRow(AchievementSystem achievements, AuthenticationSystem platform) : ServiceRow
{
    private const string Achievement = "ACHIEVEMENT_01";
    private const int Step = 40;

    public override string Title => "Achievement";

    public override string Icon => "icon_cup";

    public override int Order => 2;

    public override string State => platform.UserId is null ? "nobody has signed in" : $"{achievements.GetProgress(Achievement)} %";

    /// <summary>
    /// "Sign in" doesn't look at any result, so its "Done" says no more than that Authenticate was
    /// called; State tells whether there is a user.
    /// </summary>
    public override IReadOnlyList<ServiceButton> Buttons { get; } =
    [
        new("Sign in", () =>
        {
            platform.Authenticate();
            return Outcome(true);
        }),
        new($"{Step} % more", () => Outcome(achievements.AddProgress(Achievement, Step))),
        new("Unlock", () => Outcome(achievements.Unlock(Achievement))),
    ];

    /// <summary>
    /// The achievement calls return a bare bool, and false is told as a missing sign-in.
    /// </summary>
    private static string Outcome(bool isDone) => isDone ? "Done" : "Sign in first";
}
