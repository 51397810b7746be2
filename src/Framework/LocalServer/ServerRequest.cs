using System.Globalization;
using Gatehouse.Engine;
using Gatehouse.Framework.Foundation;
using Gatehouse.Framework.Foundation.Formatting;
using Newtonsoft.Json.Linq;

namespace Gatehouse.Framework.LocalServer;

/// <summary>The parameters of one command. One that is missing or of another kind refuses the whole command.</summary>
internal sealed class ServerRequest(JObject data, Sessions sessions, ServerRecords records)
{
    /// <summary>How far the clocks of a game and its server may differ, with the time that a request is on its way.</summary>
    private const int LargestDelay = 60;

    /// <summary>The account of the session that the request names.</summary>
    public Account Account => records.Find(sessions.AccountOf(Text("session"))) ?? throw new RefusalException(ErrorCodes.ResultSessionNotFound);

    public bool Has(string name) => data[name] is { Type: not JTokenType.Null };

    public string Text(string name) => data[name] is { Type: JTokenType.String } text ? (string)text! : throw Bad();

    public IReadOnlyList<string> Texts(string name) =>
        data[name] is JArray texts && texts.All(static text => text.Type == JTokenType.String) ? [.. texts.Select(static text => (string)text!)] : throw Bad();

    public IReadOnlyDictionary<string, string> Pairs(string name) =>
        data[name] is JObject pairs && pairs.Properties().All(static pair => pair.Value.Type == JTokenType.String)
            ? pairs.Properties().ToDictionary(static pair => pair.Name, static pair => (string)pair.Value!)
            : throw Bad();

    public int Number(string name) =>
        data[name] is { Type: JTokenType.Integer } number && (long)number is >= int.MinValue and <= int.MaxValue and var value ? (int)value : throw Bad();

    /// <summary>Some commands write their numbers as texts.</summary>
    public int NumberInText(string name) => int.TryParse(Text(name), CultureInfo.InvariantCulture, out var number) ? number : throw Bad();

    /// <summary>When the player did it. What he says is taken for true as far as it can be.</summary>
    /// <param name="name">The parameter.</param>
    /// <param name="clock">The server's own.</param>
    /// <param name="refusal">The code for a time that can't be.</param>
    public int Time(string name, IClock clock, int refusal) =>
        NumberInText(name) is var time && Math.Abs((long)time - clock.UtcNow.ToTimestamp()) <= LargestDelay ? time : throw new RefusalException(refusal);

    public float Fraction(string name) => data[name] is { Type: JTokenType.Float or JTokenType.Integer } number ? (float)number : throw Bad();

    public bool Flag(string name) => data[name] is { Type: JTokenType.Boolean } flag ? (bool)flag : throw Bad();

    public static RefusalException Bad() => new(ErrorCodes.BadParameters);
}
