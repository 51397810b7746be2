/*
 * Shows the header and then the main menu, handing Complete over as the callback, so the task
 * stays open until the menu calls it.
 */
using Gatehouse.Engine.Wiring;
using Gatehouse.Framework.Foundation.Tasks;
using Gatehouse.Prison.Menus;

namespace Gatehouse.Prison.Game.Tasks;

public sealed class TaskShowMainMenu : GameTask
{
    [Inject]
    private readonly PrisonUISystem _ui = null!;

    [Inject]
    private readonly PrisonHeader _header = null!;

    public override void DoStart()
    {
        _header.Show();
        _ui.ShowMainMenu(Complete);
    }
}
