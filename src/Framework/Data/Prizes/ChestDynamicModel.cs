/*
 * Holds the changing state of one chest: the ids of its template and arena, and its opening times.
 */
namespace Gatehouse.Framework.Data.Prizes;

public sealed class ChestDynamicModel
{
    public string Id { get; set; } = "";

    public string TemplateId { get; set; } = "";

    public string Arena { get; set; } = "";

    public bool IsOpening { get; set; }

    public DateTime StartOpenTime { get; set; }

    public DateTime FinishOpenTime { get; set; }
}
