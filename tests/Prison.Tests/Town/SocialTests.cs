/*
 * Plays the town's mail, nicknames, friends and quests against the example's own server, in a real
 * game without a window. Each request goes through TownHost.Wait, which runs the game for half a
 * second and fails if no answer has come by then. Several tests call Restart halfway, which
 * disposes the host and opens another on the same player folder, and then check what was kept.
 * Services are therefore resolved again after a restart instead of being held across it.
 */
using Gatehouse.Engine;
using Gatehouse.Examples.Town.Services;
using Gatehouse.Framework.Backend.Accounts;
using Gatehouse.Framework.Backend.Client;
using Gatehouse.Framework.Data.Models;
using Gatehouse.Framework.Foundation;
using Gatehouse.Framework.Foundation.Formatting;
using Gatehouse.Framework.Metagame.Buildings;
using Gatehouse.Framework.Metagame.Friends;
using Gatehouse.Framework.Metagame.Inbox;
using Gatehouse.Framework.Metagame.Items;
using Gatehouse.Framework.Metagame.Quests;
using Xunit;

namespace Gatehouse.Prison.Tests.Town;

public sealed class SocialTests : IDisposable
{
    private readonly TownHost _town = new();

    /// <summary>
    /// Resolved from the active scene at each use, so that after Restart it comes from the new host
    /// and not from the disposed one.
    /// </summary>
    private FriendsSystem Friends => _town.Get<FriendsSystem>();

    private CoreInBoxSystem Inbox => _town.Get<CoreInBoxSystem>();

    /// <summary>
    /// Without a list of friends this is empty, not null. The ordinal sorting frees the comparisons
    /// from the order in which friends were added.
    /// </summary>
    private IEnumerable<string> Nicks => _town.Get<GameDynamicModel>().Friends?.Friends.Keys.Order(StringComparer.Ordinal) ?? Enumerable.Empty<string>();

    public void Dispose() => _town.Dispose();

    [Fact]
    public void Mail_is_read_once_and_what_lies_in_it_is_the_players()
    {
        Assert.Equal(["WELCOME", "PRESENT", "INVITATION", "SURPRISE"], Inbox.GetSortedMessagesIds());
        // A message without rewards refuses the claim but stays in the box, so it can still be
        // deleted below.
        Assert.Equal(ErrorCodes.InBoxMessageHasNoRewards, _town.Wait(Inbox.Claim("WELCOME")).ErrorCode);
        var prizes = _town.Wait(Inbox.Claim("PRESENT")).Prizes;
        // The mail holds 50 gold, and the total of 550 means the player had 500 before.
        Assert.Equal(("gold", 50, 550), (prizes.Single().Json, prizes[0].Value, _town.Amount("gold")));
        // A claimed message is gone, so a second claim finds nothing and cannot pay twice.
        Assert.Equal(ErrorCodes.InBoxMessageNotFound, _town.Wait(Inbox.Claim("PRESENT")).ErrorCode);
        Assert.True(_town.Wait(Inbox.Delete("WELCOME")).IsOk);

        _town.Restart();
        // Four messages less the claimed and the deleted one leave two, and the gold is neither
        // lost nor paid again.
        Assert.Equal((2, 550), (Inbox.GetMessageCount(), _town.Amount("gold")));
        Assert.NotEmpty(_town.Wait(Inbox.Claim("SURPRISE")).Prizes);
    }

    [Fact]
    public void Mail_that_has_expired_makes_way_for_the_next()
    {
        // The expiration less the present time is just what the mail has left to live, so it runs
        // out while the game is minimised.
        _town.Host.StayMinimised(Inbox.GetMessage("WELCOME")!.Expiration - _town.Get<IClock>().UtcNow.ToTimestamp());
        _town.Host.Run(3);
        var mail = _town.Get<InBoxRow>();
        // The expired mail is still counted and stands first. Pressing the third button reports
        // the expiry, and after that the same row tells of three.
        Assert.StartsWith("4, the first: Welcome", mail.State, StringComparison.Ordinal);
        Assert.StartsWith("It has expired", _town.Wait(mail.Buttons[2].Press()), StringComparison.Ordinal);
        Assert.StartsWith("3, the first: A present", mail.State, StringComparison.Ordinal);
    }

    [Fact]
    public void A_player_chooses_a_name_that_is_free_and_keeps_it()
    {
        // The small letter does not help: the name is refused although the friend is spelt Rosa. A
        // blank name gets the same code.
        Assert.Equal(ErrorCodes.UsedOrInvalidNick, Choose("rosa"));
        Assert.Equal(ErrorCodes.UsedOrInvalidNick, Choose(" "));
        Assert.Equal(ErrorCodes.None, Choose("Ida"));
        // The code tells that the player has a name already, not that the name is taken.
        Assert.Equal(ErrorCodes.UserAlreadyHasNick, Choose("Ida"));

        _town.Restart();
        Assert.Equal("Ida", _town.Get<UserModel>().Nick.Value);

        int Choose(string nick) => _town.Wait(_town.Get<CallUserController>().ChangeNick(nick, _town.Get<WebCallJsonEngine>())).ErrorCode;
    }

    [Fact]
    public void Friends_are_invited_accepted_and_given_one_gift_a_day()
    {
        // Emil has not asked to be a friend, so the mail cannot be used for him. It survives the
        // failure and then serves for Rosa, which uses it up.
        Assert.Equal(ErrorCodes.FriendsUserNotPending, _town.Wait(Friends.AcceptFriend("Emil", "INVITATION")));
        Assert.Equal(ErrorCodes.None, _town.Wait(Friends.AcceptFriend("Rosa", "INVITATION")));
        Assert.Equal(["PRESENT", "SURPRISE", "WELCOME"], Inbox.GetMessagesIds().Order());
        Assert.Equal(ErrorCodes.FriendsInvalidUser, _town.Wait(Friends.InviteFriend("Nobody")));
        Assert.Equal(ErrorCodes.None, _town.Wait(Friends.InviteFriend("Emil")));
        // An invitation makes Emil a friend at once, without an answer from him, hence the
        // different code the second time.
        Assert.Equal(ErrorCodes.FriendsUserAlreadyFriend, _town.Wait(Friends.InviteFriend("Emil")));
        Assert.Equal(ErrorCodes.None, _town.Wait(Friends.SendGift("Emil")));
        Assert.Equal(ErrorCodes.FriendsTodayMaxFriendsReached, _town.Wait(Friends.SendGift("Emil")));
        Assert.Equal(["Emil", "Rosa"], Nicks);

        _town.Restart();
        Assert.Equal(ErrorCodes.None, _town.Wait(Friends.DeleteFriends("Rosa")));
        Assert.Equal(["Emil"], Nicks);
    }

    [Fact]
    public void A_quest_is_claimed_once_and_only_when_its_goals_are_met()
    {
        var quests = _town.Get<QuestsSystem>();
        var group = quests.Groups.Single();
        var (settle, save) = (group.Quests["SETTLE"], group.Quests["SAVE_UP"]);
        Assert.False(quests.CheckQuestCompletion(settle));
        Assert.False(quests.CheckQuestsCompletion());

        // Placing the building meets the goal of SETTLE. The half second lets the game take note
        // of it before the check.
        _town.Get<BuildingSystem>().Create("MAIN_BUILDING", "MAIN_BUILDING");
        _town.Host.Run(0.5);
        Assert.True(quests.CheckQuestCompletion(settle));
        // Read after the building stands and before the claim, so that the difference of 10 is the
        // reward alone.
        var gems = _town.Amount("gems");
        Assert.True(_town.Wait(quests.Claim(group, settle)).IsOk);
        Assert.Equal((gems + 10, 3), (_town.Amount("gems"), _town.Get<GameDynamicModel>().PlayerChests.Count));
        Assert.Equal(["SAVE_UP", "CRAFT"], quests.Groups.Single().Quests.Keys);
        // The group fetched before the first claim still serves here, and the unfinished quest is
        // refused by its code.
        Assert.Equal(ErrorCodes.QuestsNotComplete, _town.Wait(quests.Claim(group, save)).ErrorCode);

        _town.Restart();
        Assert.Equal((gems + 10, 3), (_town.Amount("gems"), _town.Get<GameDynamicModel>().PlayerChests.Count));
        Assert.Equal(["SAVE_UP", "CRAFT"], _town.Get<QuestsSystem>().Groups.Single().Quests.Keys);
    }

    [Fact]
    public void A_quest_asks_for_what_only_the_server_counts()
    {
        var (quests, items) = (_town.Get<QuestsSystem>(), _town.Get<ItemSystem>());
        var (group, bag) = (quests.Groups.Single(), items.FindInventory("INV_BASE")!);
        Assert.Equal(ErrorCodes.ItemsNone, Make());
        // One piece of cloth is too little. After the refresh and a second piece the check passes
        // and the claim pays out.
        Assert.Equal(ErrorCodes.QuestsNotComplete, _town.Wait(quests.Claim(group, group.Quests["CRAFT"])).ErrorCode);

        _town.Wait(quests.Refresh());
        Assert.Equal(ErrorCodes.ItemsNone, Make());
        Assert.True(quests.CheckQuestCompletion(group.Quests["CRAFT"]));
        Assert.NotEmpty(_town.Wait(quests.Claim(group, group.Quests["CRAFT"])).QuestGachaReward.Gacha);
        Assert.Equal(20, _town.Get<GameDynamicModel>().MainPlayer!.Xp.Value);

        int Make()
        {
            // The code is there at once, but the game must run on before the server's count can
            // include the work.
            var code = items.CraftItem("CLOTH", bag);
            _town.Host.Run(0.5);
            return code;
        }
    }
}
