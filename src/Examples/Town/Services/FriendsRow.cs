/*
 * Invites, rewards and removes friends one at a time. The buttons pick a nick and pass it to Do,
 * which makes the request, reloads the list and puts the result into words.
 */
using Gatehouse.Framework.Data.Models;
using Gatehouse.Framework.Foundation;
using Gatehouse.Framework.Metagame.Friends;

namespace Gatehouse.Examples.Town.Services;

/// <summary>Makes friends with the neighbours whom the server suggests. Whoever is invited says yes.</summary>
public sealed class FriendsRow(FriendsSystem friends, GameDynamicModel player) : ServiceRow
{
    public override string Title => "Friends";

    public override string Icon => "icon_prisoner";

    public override string State => Nicks.Length == 0 ? "none yet" : string.Join(", ", Nicks);

    /// <summary>
    /// The first suggestion who isn't a friend yet is invited; gifts and goodbyes go to the first
    /// friend.
    /// </summary>
    public override IReadOnlyList<ServiceButton> Buttons =>
    [
        new("Invite", () => Do(friends.InviteFriend, player.SuggestedFriends?.Friends.Keys.Except(Nicks).FirstOrDefault(), "There is nobody left to invite")),
        new("Send a gift", () => Do(friends.SendGift, Nicks.FirstOrDefault(), "You have no friend yet")),
        new("Say goodbye", () => Do(nick => friends.DeleteFriends(nick), Nicks.FirstOrDefault(), "You have no friend yet")),
    ];

    /// <summary>
    /// Sorted, so that the first friend doesn't depend on the order of the dictionary. No list at
    /// all counts as no friends.
    /// </summary>
    private string[] Nicks => [.. player.Friends?.Friends.Keys.Order(StringComparer.Ordinal) ?? Enumerable.Empty<string>()];

    private async Task<string> Do(Func<string, Task<int>> ask, string? nick, string otherwise)
    {
        if (nick is null)
        {
            return otherwise;
        }

        var code = await ask(nick);
        // Done after a refusal too, so that State and the next press work with the current
        // friends.
        await friends.RefreshFriends();
        return $"{nick}: {Outcome(code, ErrorCodes.None, code == ErrorCodes.FriendsTodayMaxFriendsReached ? "One gift a day is enough" : "")}";
    }
}
