using Gatehouse.Framework.Data.Currency;
using Gatehouse.Framework.World;
using Gatehouse.Prison.Levels;

namespace Gatehouse.Prison.Saves;

public sealed record PrisonLevelsSaveModel
{
    /// <summary>Every prison that was played, by its id.</summary>
    public Dictionary<string, PrisonSaveModel> Prisons { get; set; } = [];

    /// <summary>The prison to open next.</summary>
    public string CurrentPrisonLevelId { get; set; } = PrisonLevelsSystem.DefaultLevelId;

    public List<string> VisitedPrisonLevelIds { get; set; } = [];
}

public sealed record PrisonSaveModel
{
    public string Id { get; set; } = "";

    public string TemplateId { get; set; } = "";

    /// <summary>When the prison was last played, in Unix seconds on the game server's clock.</summary>
    public int TimeStamp { get; set; }

    /// <summary>The time of its day.</summary>
    public int GameTime { get; set; }

    public CurrencyModel Currency { get; set; } = new();

    public WorkersSaveModel Workers { get; set; } = new();

    public FoodSaveModel Food { get; set; } = new();

    public Dictionary<string, ZoneSaveModel> Zones { get; set; } = [];

    /// <summary>By the name of their danger.</summary>
    public Dictionary<string, uint> ReformedPrisoners { get; set; } = [];

    /// <summary>Those who have a cell.</summary>
    public List<PrisonerSaveModel> Prisoners { get; set; } = [];
}

public sealed record ZoneSaveModel
{
    public string Id { get; set; } = "";

    public string TemplateId { get; set; } = "";

    public int Level { get; set; }

    public BuildJobSaveModel? BuildJob { get; set; }
}

public sealed record FoodSaveModel
{
    /// <summary>The number of the chosen ration among the kinds of supplies.</summary>
    public int FoodTypeSelected { get; set; }
}
