/*
 * Offers three fixed names and asks the server to change the player's nick to the one pressed.
 */
using Gatehouse.Framework.Backend.Accounts;
using Gatehouse.Framework.Backend.Client;
using Gatehouse.Framework.Data.Models;

namespace Gatehouse.Examples.Town.Services;

/// <summary>Gives the player a name. Rosa is a neighbour, so that one is taken.</summary>
public sealed class NameRow(CallUserController accounts, UserModel user, WebCallJsonEngine server) : ServiceRow
{
    public override string Title => "Name";

    public override string Icon => "icon_account";

    public override string State => user.Nick.Value.Length == 0 ? "none yet" : user.Nick.Value;

    public override IReadOnlyList<ServiceButton> Buttons => [Choose("Ida"), Choose("Omar"), Choose("Rosa")];

    /// <summary>
    /// The reason matters if the change was refused: a nick equal to the present one is the
    /// player's own, and any other is reported as taken.
    /// </summary>
    private ServiceButton Choose(string nick) =>
        new($"Be {nick}", async () => Outcome(await accounts.ChangeNick(nick, server), nick == user.Nick.Value ? "That is your name already" : $"{nick} is taken"));
}
