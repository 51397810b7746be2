using Gatehouse.Engine.Machines;
using Gatehouse.Engine.Waiting;
using Gatehouse.Engine.Wiring;

namespace Gatehouse.Prison.Menus;

/// <summary>What tutorials do to the header.</summary>
public abstract class HeaderAction : InstantAction
{
    [Inject]
    protected PrisonHeader Header { get; private set; } = null!;
}

public sealed class ShowHeader : HeaderAction
{
    protected override void Act(StateMachine machine)
    {
        Header.SetHeaderElements(HeaderTabs.All);
        Header.Show();
    }
}

/// <summary>Chooses the parts; a header that is hidden stays so.</summary>
public sealed class ShowProfitsAndTimeHeader : HeaderAction
{
    protected override void Act(StateMachine machine) => Header.SetHeaderElements(HeaderTabs.Money | HeaderTabs.Schedule | HeaderTabs.Profits);
}

public sealed class ShowProfitsHeaderTabOnly : HeaderAction
{
    protected override void Act(StateMachine machine)
    {
        Header.SetHeaderElements(HeaderTabs.Money | HeaderTabs.Profits);
        Header.Show();
    }
}

public sealed class HideHeader : HeaderAction
{
    protected override void Act(StateMachine machine) => Header.Hide();
}

/// <summary>What tutorials do to the menus.</summary>
public abstract class UIAction : StateAction
{
    [Inject]
    protected PrisonUISystem Ui { get; private set; } = null!;
}

/// <summary>Ends when the menu has come.</summary>
public sealed class ShowMainMenu : UIAction
{
    public override void OnEnter(StateMachine machine) => Ui.ShowMainMenu(FinishLater(machine));
}

/// <summary>Ends when the menu has gone.</summary>
public sealed class HideMainMenu : UIAction
{
    public override void OnEnter(StateMachine machine) => Ui.HideMainMenu(FinishLater(machine));
}

public sealed class HideTopMenu : UIAction
{
    public override void OnEnter(StateMachine machine)
    {
        Ui.HideTopMostMenu();
        Finish(machine);
    }
}

/// <summary>Ends when the player has said whether he likes the game, or will not be asked.</summary>
public sealed class Review : StateAction
{
    [Inject]
    private readonly ReviewService _reviewService = null!;

    public override void OnEnter(StateMachine machine) => Ask(FinishLater(machine)).Forget();

    private async Task Ask(Action finish)
    {
        await _reviewService.AskForReview();
        finish();
    }
}
