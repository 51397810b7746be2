using System.Collections.Frozen;
using System.Text.RegularExpressions;
using Gatehouse.Framework.Data.Models;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Gatehouse.Framework.Backend.Client;

/// <summary>Leaves out of logs and reports what is nobody's business, what is too long to read, and what a terminal would obey.</summary>
internal static partial class Redaction
{
    private const string Document = "body";
    private const int LongestReply = 4000;

    /// <summary>Requests that link the player to an account of the platform name it so. In replies, everything has an id.</summary>
    private const string PlatformId = "id";

    /// <summary>The ids of the player and of his accounts on platforms are among them: whoever knows one can log in as him.</summary>
    private static readonly FrozenSet<string> Secrets = FrozenSet.Create(
        "session", "id_user", "idUser", "socialNetworkId", "social_network_data", "receipt", "key", "token", "email", "realName", "real_name", "IDFA", "idfa");

    public static Dictionary<string, object> Redact(IReadOnlyDictionary<string, object> parameters) => parameters
        .Where(static parameter => !Secrets.Contains(parameter.Key) && parameter.Key != PlatformId)
        .ToDictionary(static parameter => parameter.Key, static parameter => parameter switch
        {
            { Key: Document, Value: string text } => LengthOf(text),
            { Value: string text } => WithoutPlayerId(text),
            _ => parameter.Value,
        });

    public static string Redact(string reply)
    {
        if (reply.Length > LongestReply)
        {
            return LengthOf(reply);
        }

        var text = WithoutPlayerId(WithoutSecrets(reply));
        return text.Any(char.IsControl) ? string.Concat(text.Select(sign => char.IsControl(sign) ? ' ' : sign)) : text;
    }

    private static string WithoutSecrets(string reply)
    {
        try
        {
            using var reader = new JsonTextReader(new StringReader(reply)) { DateParseHandling = DateParseHandling.None };
            var content = JObject.Load(reader);
            foreach (var member in content.Descendants().OfType<JProperty>().ToArray())
            {
                if (Secrets.Contains(member.Name))
                {
                    member.Remove();
                }
                else if (member is { Name: Document, Value: JValue { Value: string text } })
                {
                    member.Value = LengthOf(text);
                }
            }

            return content.ToString(Formatting.None);
        }
        catch (JsonException)
        {
            // Half a reply, a page, or a page with a reply in it.
            return Secrets.Append(Document).Any(name => reply.Contains($"\"{name}\"", StringComparison.Ordinal))
                ? $"unreadable, {LengthOf(reply)}"
                : reply;
        }
    }

    /// <summary>The main character is named after the player.</summary>
    private static string WithoutPlayerId(string text) => MainCharacterId().Replace(text, GameDynamicModel.MainPlayerId);

    [GeneratedRegex($@"{GameDynamicModel.MainPlayerId}-\w+")]
    private static partial Regex MainCharacterId();

    private static string LengthOf(string text) => $"{text.Length} characters";
}
