/*
 * Carries staff counts and inmates with a cell from SaveModelGenerator to SaveModelLoader.
 */
using Gatehouse.Prison.World.Zones;

namespace Gatehouse.Prison.Saves;

public sealed record WorkersSaveModel
{
    public List<WorkerSubSystemSaveModel> Workers { get; set; } = [];
}

/// <summary>How many of one kind of staff are hired.</summary>
public sealed record WorkerSubSystemSaveModel
{
    /// <summary>
    /// The name of a PeopleType. The loader skips a record whose name fits no kind.
    /// </summary>
    public string WorkerType { get; set; } = "";

    /// <summary>
    /// The loader caps it at UnitWalkSystem.MaxSimultaneousPeople.
    /// </summary>
    public int HiredCount { get; set; }
}

public sealed record PrisonerSaveModel
{
    public int Id { get; set; }

    public string TemplateId { get; set; } = "";

    public Danger DangerType { get; set; }

    public int DaysInPrison { get; set; }

    public string CellId { get; set; } = "";
}
