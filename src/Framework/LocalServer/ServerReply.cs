using Newtonsoft.Json.Linq;

namespace Gatehouse.Framework.LocalServer;

/// <summary>What the server knows of a player, in the form that replies have.</summary>
internal static class ServerReply
{
    public static JObject Player(Account account) => new()
    {
        ["id_user"] = account.Id,
        ["nick"] = account.Nick,
        ["device"] = account.Device,
        ["data"] = "",
        ["funnel"] = -1,
        ["elo"] = 0,
        ["resources"] = JObject.FromObject(account.Resources),
        ["social_network_data"] = Links(account),
        ["first_session"] = account.FirstSession,
        ["arena_rank"] = "notRanked",
        ["last_attack_recieved"] = "",
        ["shield_until"] = "",
    };

    /// <summary>All that the player has beside his resources.</summary>
    public static JObject Belongings(Account account) => new(
        from kind in account.Belongings
        select new JProperty(kind.Key, kind.Value.DeepClone()));

    /// <summary>Tells the game what a command has changed: the resources, and these records.</summary>
    public static JObject Changes(Account account, params IEnumerable<(string Kind, string Id)> records) => new()
    {
        ["player"] = Resources(account),
        ["dynamicData"] = Records(account, records),
    };

    /// <summary>Tells the game the resources, and all that the player has of these kinds.</summary>
    public static JObject Whole(Account account, params IEnumerable<string> kinds) => new()
    {
        ["player"] = Resources(account),
        ["dynamicData"] = new JObject(
            from kind in kinds
            where account.Belongings.ContainsKey(kind)
            select new JProperty(kind, account.Belongings[kind].DeepClone())),
    };

    public static JObject Resources(Account account) => new() { ["resources"] = JObject.FromObject(account.Resources) };

    /// <summary>They go whole, since the game resets what a record leaves out.</summary>
    public static JObject Records(Account account, params IEnumerable<(string Kind, string Id)> records) => new(
        from record in records
        where account.Belongings.GetValueOrDefault(record.Kind)?[record.Id] is not null
        group record.Id by record.Kind into kind
        select new JProperty(kind.Key, new JObject(
            from id in kind
            select new JProperty(id, account.Belongings[kind.Key][id]!.DeepClone()))));

    public static JObject Links(Account account) => new(
        from link in account.Links
        select new JProperty(link.Key, new JObject
        {
            ["id"] = link.Value,
            ["social_network"] = link.Key,
            ["real_name"] = "",
            ["email"] = "",
            ["extra"] = "",
        }));

    public static JObject Progress(IEnumerable<KeyValuePair<string, int>> chapters) => new()
    {
        ["progress"] = new JObject(
            from chapter in chapters
            select new JProperty(chapter.Key, new JObject { ["id"] = chapter.Key, ["currentLevel"] = chapter.Value })),
    };
}
