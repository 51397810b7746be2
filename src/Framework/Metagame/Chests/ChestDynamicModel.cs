/*
 * Holds the state of one chest: its kind, whether it is opening, and when that starts and
 * finishes.
 */
namespace Gatehouse.Framework.Metagame.Chests;

public sealed class ChestDynamicModel
{
    public string id { get; set; } = "";

    public string templateId { get; set; } = "";

    public string arena { get; set; } = "";

    public bool isOpening { get; set; }

    public DateTime startOpenTime { get; set; }

    public DateTime finishOpenTime { get; set; }
}
