using Gatehouse.Prison.Money;
using Newtonsoft.Json;

namespace Gatehouse.Prison.Saves;

/// <summary>Everything that the player has reached, without his gems: those are on the game server.</summary>
public sealed record SaveModel
{
    /// <summary>When it was saved, in Unix seconds on the game server's clock.</summary>
    public int Time { get; set; }

    public PrisonLevelsSaveModel Prisons { get; set; } = new();

    public ProfitsSaveModel Profits { get; set; } = new();

    public ManagerSaveModel Managers { get; set; } = new();

    /// <summary>What gems have paid for is in this save. The server may not have taken them yet.</summary>
    public List<GemsPayment> GemsPayments { get; set; } = [];

    public ReviewSaveModel Review { get; set; } = new();
}

public sealed record ReviewSaveModel
{
    [JsonProperty(nameof(AskCount))]
    public int AskCount { get; set; }

    [JsonProperty(nameof(HasReviewed))]
    public bool HasReviewed { get; set; }
}
