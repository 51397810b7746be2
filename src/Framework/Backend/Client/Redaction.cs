using System.Collections.Frozen;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Gatehouse.Framework.Backend.Client;

/// <summary>Leaves out of logs and reports what is nobody's business, what is too long to read, and what a terminal would obey.</summary>
internal static class Redaction
{
    private const string Document = "body";
    private const int LongestReply = 4000;

    private static readonly FrozenSet<string> Secrets =
        FrozenSet.Create("session", "receipt", "key", "token", "email", "realName", "real_name", "IDFA", "idfa");

    public static IEnumerable<KeyValuePair<string, object>> Redact(IEnumerable<KeyValuePair<string, object>> parameters) =>
        from parameter in parameters
        where !Secrets.Contains(parameter.Key)
        select parameter is { Key: Document, Value: string text } ? new(Document, LengthOf(text)) : parameter;

    public static string Redact(string reply)
    {
        if (reply.Length > LongestReply)
        {
            return LengthOf(reply);
        }

        var text = WithoutSecrets(reply);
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

    private static string LengthOf(string text) => $"{text.Length} characters";
}
