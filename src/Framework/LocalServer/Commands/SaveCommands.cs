/*
 * Stores named documents in the player's account and gives them back. Saving under a name that is
 * taken replaces the document, and both commands check the name through NameOf.
 */
using System.Globalization;
using System.Text.RegularExpressions;
using Newtonsoft.Json.Linq;

namespace Gatehouse.Framework.LocalServer.Commands;

/// <summary>Keeps copies of the player's documents.</summary>
internal sealed partial class SaveCommands(ServerRecords records) : ICommandFamily
{
    private const string NeverSaved = "{}";

    public IEnumerable<(string Path, Func<ServerRequest, JObject> Answer)> Commands =>
        [("Save/SaveData", Save), ("Save/LoadData", Load)];

    private JObject Save(ServerRequest request)
    {
        var account = request.Account;
        // NumberStyles.None takes digits alone, so an empty text, "-5" and " 5" are refused, as is
        // anything above 2147483647.
        if (!int.TryParse(request.Text("data_time"), NumberStyles.None, CultureInfo.InvariantCulture, out var time))
        {
            throw ServerRequest.Bad();
        }

        var document = new SavedDocument(time, request.Text("body"));
        records.Keep(account with { Documents = account.Documents.SetItem(NameOf(request), document) });
        return [];
    }

    /// <summary>
    /// A name without a document is no error: the game gets an empty JSON object that it can parse.
    /// </summary>
    private static JObject Load(ServerRequest request) =>
        new() { ["body"] = request.Account.Documents.GetValueOrDefault(NameOf(request))?.Body ?? NeverSaved };

    private static string NameOf(ServerRequest request) =>
        request.Text("data_name") is var name && NameForm().IsMatch(name) ? name : throw ServerRequest.Bad();

    [GeneratedRegex(@"^[A-Za-z0-9_-]{1,64}\z")]
    private static partial Regex NameForm();
}
