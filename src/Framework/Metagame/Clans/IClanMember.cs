using Gatehouse.Framework.Foundation.Models;

namespace Gatehouse.Framework.Metagame.Clans;

/// <summary>One player of a clan. The id is the player's own.</summary>
public interface IClanMember : IModel
{
    string nick { get; set; }

    int elo { get; set; }

    int level { get; set; }
}

public sealed class ClanMember : IClanMember
{
    public string Id { get; set; } = "";

    public string nick { get; set; } = "";

    public int elo { get; set; }

    public int level { get; set; }
}
