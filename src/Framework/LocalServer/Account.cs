using System.Collections.Immutable;
using Gatehouse.Framework.Data.Characters;
using Gatehouse.Framework.Data.Json;
using Gatehouse.Framework.Data.Models;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Gatehouse.Framework.LocalServer;

/// <summary>Everything that the server knows. It is never changed, only replaced, so that it can be written while the game goes on.</summary>
internal sealed record ServerState
{
    /// <summary>What signs the requests of this installation.</summary>
    public string Salt { get; init; } = "";

    public ImmutableSortedDictionary<string, Account> Accounts { get; init; } = ImmutableSortedDictionary<string, Account>.Empty;
}

internal sealed record Account
{
    private static readonly JsonSystem Json = new();

    public string Id { get; init; } = "";

    /// <summary>The name by which others know him. New players have none.</summary>
    public string Nick { get; init; } = "";

    public string Device { get; init; } = "";

    public string Language { get; init; } = "";

    public string Country { get; init; } = "";

    /// <summary>Where the device receives messages.</summary>
    public string Token { get; init; } = "";

    /// <summary>In Unix seconds, like every time here.</summary>
    public int FirstSession { get; init; }

    public int LastLogin { get; init; }

    public ImmutableSortedDictionary<string, int> Resources { get; init; } = ImmutableSortedDictionary<string, int>.Empty;

    /// <summary>A visitor holds them until the player claims them.</summary>
    public int PromisedGems { get; init; }

    /// <summary>The accounts on platforms, by the platform's name.</summary>
    public ImmutableSortedDictionary<string, string> Links { get; init; } = ImmutableSortedDictionary<string, string>.Empty;

    public ImmutableSortedDictionary<string, int> Progress { get; init; } = ImmutableSortedDictionary<string, int>.Empty;

    /// <summary>The ids of all purchases in the shop. None is granted twice.</summary>
    public ImmutableSortedSet<string> Orders { get; init; } = ImmutableSortedSet<string>.Empty;

    /// <summary>The ids of the latest payments with gems. A game that has not heard of one sends it again, and pays once.</summary>
    public ImmutableList<string> GemsPayments { get; init; } = [];

    public ImmutableSortedDictionary<string, SavedDocument> Documents { get; init; } = ImmutableSortedDictionary<string, SavedDocument>.Empty;

    /// <summary>Whatever else the player has, by the member of "dynamicData" that a login brings it in. Each belongs to one family of commands.</summary>
    public ImmutableSortedDictionary<string, JToken> Belongings { get; init; } = ImmutableSortedDictionary<string, JToken>.Empty;

    /// <summary>A copy of the character who collects the experience. Some players have none.</summary>
    public CharacterDynamicModel? FindMainCharacter() =>
        Read<CharacterDynamicModel>("characters").GetValueOrDefault(GameDynamicModel.MainPlayerId);

    /// <summary>Copies the player's records of one kind, by id, to work on: the account itself may be on its way to the disk.</summary>
    public Dictionary<string, T> Read<T>(string kind) =>
        Belongings.TryGetValue(kind, out var records) ? Json.DeserializeObject<Dictionary<string, T>>(records.ToString(Formatting.None)) ?? [] : [];

    /// <summary>Copies something of which there is one, such as the inbox.</summary>
    public T Find<T>(string kind)
        where T : class, new() =>
        Belongings.TryGetValue(kind, out var record) ? Json.DeserializeObject<T>(record.ToString(Formatting.None)) ?? new T() : new T();

    public Account With(string kind, object records) =>
        this with { Belongings = Belongings.SetItem(kind, Write(records)) };

    public Account Receive(string resource, int amount) => amount == 0
        ? this
        : this with { Resources = Resources.SetItem(resource, Resources.GetValueOrDefault(resource) + amount) };

    /// <param name="resource">What is paid.</param>
    /// <param name="amount">How much. Less than nothing is no price.</param>
    /// <param name="refusal">The code for a player who can't pay it.</param>
    public Account Pay(string resource, int amount, int refusal) => amount >= 0 && Resources.GetValueOrDefault(resource) >= amount
        ? Receive(resource, -amount)
        : throw new RefusalException(refusal);

    /// <summary>Gives experience to the character who collects it, if there is one.</summary>
    /// <param name="xp">How much.</param>
    /// <param name="templates">What the designers set of each kind of character.</param>
    public Account Learn(int xp, IReadOnlyDictionary<string, CharacterStaticModel> templates)
    {
        var characters = Read<CharacterDynamicModel>("characters");
        if (!characters.TryGetValue(GameDynamicModel.MainPlayerId, out var character))
        {
            return this;
        }

        character.Xp.Value += xp;
        if (templates.TryGetValue(character.TemplateId, out var template))
        {
            character.Level.Value = template.LevelOf(character);
        }

        return With("characters", characters);
    }

    /// <summary>Writes a record as the game reads it.</summary>
    public static JToken Write(object record) => JToken.Parse(Json.SerializeObject(record));
}

internal sealed record SavedDocument(int Time, string Body);
