/*
 * Ties an account to an identity on the platform. Link accepts only the id that the platform gives
 * for its current user, and returns a changed copy without storing it, so a caller must keep the
 * result, as Update does. Check only searches the links that the account already has.
 */
using Gatehouse.Framework.Backend.Accounts;
using Gatehouse.Framework.Foundation;
using Newtonsoft.Json.Linq;

namespace Gatehouse.Framework.LocalServer.Commands;

/// <summary>Links players to their accounts on the platform. The platform itself is asked whose account it is.</summary>
internal sealed class LinkCommands(ServerRecords records, AuthenticationSystem platform) : ICommandFamily
{
    public IEnumerable<(string Path, Func<ServerRequest, JObject> Answer)> Commands =>
        [("User/CheckLink", Check), ("User/UpdateLink", Update)];

    /// <exception cref="RefusalException">Somebody else is signed in on this device.</exception>
    public Account Link(Account account, string network, string id) => id == platform.UserId
        ? account with { Links = account.Links.SetItem(network, id) }
        : throw ServerRequest.Bad();

    private static JObject Check(ServerRequest request)
    {
        var account = request.Account;
        // The id is compared with the links of all networks, since the request is not asked for
        // one.
        return account.Links.ContainsValue(request.Text("id"))
            ? new JObject { ["player"] = ServerReply.Player(account), ["playerLevel"] = 0 }
            : throw new RefusalException(ErrorCodes.SocialNetworkLinkDoesNotExist);
    }

    private JObject Update(ServerRequest request)
    {
        var account = request.Account;
        // A request can link only its own account, and one that asks to force an override is
        // refused; a missing or false flag passes.
        if (request.Text("idUser") != account.Id || (request.Has("forceOverride") && request.Flag("forceOverride")))
        {
            throw ServerRequest.Bad();
        }

        // A network that is linked already gets the new id in place of the old one.
        account = Link(account, request.Text("socialNetwork"), request.Text("id"));
        records.Keep(account);
        return new JObject { ["player"] = new JObject { ["social_network_data"] = ServerReply.Links(account) } };
    }
}
