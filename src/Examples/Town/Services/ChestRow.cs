/*
 * Drives ChestSystem with three buttons. Each picks a chest with Next and passes it to Do, which
 * calls the system and turns the error code into text. The lists are evaluated anew on each press,
 * so a button acts on the chests as they are then.
 */
using Gatehouse.Framework.Foundation;
using Gatehouse.Framework.Foundation.Formatting;
using Gatehouse.Framework.Metagame.Prizes;

namespace Gatehouse.Examples.Town.Services;

/// <summary>Opens chests. Each button takes the chest that is the next for it.</summary>
public sealed class ChestRow(ChestSystem chests) : ServiceRow
{
    private const int TimeUnits = 1;

    public override string Title => "Chests";

    public override string Icon => "icon_chest";

    public override string State => string.Join(", ", chests.Chests.Select(chest =>
        $"{chest.Template.Name} {(!chest.Data.IsOpening ? "closed" : IsReady(chest) ? "ready" : TimeLeft(chest))}"));

    /// <summary>
    /// "Don't wait" first finishes a chest that is still counting down and leaves out ready ones,
    /// which need no payment; if there is none, it opens a closed chest at once.
    /// </summary>
    public override IReadOnlyList<ServiceButton> Buttons =>
    [
        new("Start to open", () => Do(Next(chest => !chest.Data.IsOpening), chests.StartOpen, "All chests are opening already")),
        new("Take the prizes", () => Do(Next(chest => chest.Data.IsOpening), async id => (await chests.FinishOpen(id)).Code, "Start to open one first")),
        new("Don't wait", () => Next(chest => chest.Data.IsOpening && !IsReady(chest)) is { } opening
            ? Do(opening, async id => (await chests.FinishOpenInstantly(id)).Code, "")
            : Do(Next(chest => !chest.Data.IsOpening), async id => (await chests.OpenInstantly(id)).Code, "No chest keeps you waiting")),
    ];

    /// <summary>
    /// The least time left wins, so a ready chest comes before one with three hours to go. With no
    /// match the result is null, and Do answers with its fallback text.
    /// </summary>
    private ChestModel? Next(Func<ChestModel, bool> filter) => chests.Chests.Where(filter).MinBy(chests.GetOpenTimeLeft);

    private bool IsReady(ChestModel chest) => chests.GetOpenTimeLeft(chest) <= TimeSpan.Zero;

    private string TimeLeft(ChestModel chest) => chests.GetOpenTimeLeft(chest).ToShortReadableTime(TimeUnits);

    private async Task<string> Do(ChestModel? chest, Func<string, Task<int>> open, string otherwise)
    {
        if (chest is null)
        {
            return otherwise;
        }

        // Read before the call, so that a refusal names the price as it stood at the press.
        var price = chests.GetOpenInstantlyPriceQuantity(chest);
        var code = await open(chest.Data.Id);
        return Outcome(code, ErrorCodes.None, code switch
        {
            ErrorCodes.ChestsInvalidTime => $"It takes {TimeLeft(chest)} more",
            ErrorCodes.ChestsNotEnoughResources => $"It takes {price} gems",
            _ => "",
        });
    }
}
