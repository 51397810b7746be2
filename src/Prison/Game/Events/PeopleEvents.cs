using Gatehouse.Engine.Wiring;
using Gatehouse.Prison.Economy;
using Gatehouse.Prison.Menus;
using Gatehouse.Prison.Menus.Widgets;
using Gatehouse.Prison.People;
using Gatehouse.Prison.People.Prisoners;
using Gatehouse.Prison.People.Workers;

namespace Gatehouse.Prison.Game.Events;

/// <summary>What follows when somebody comes or goes.</summary>
public sealed class PeopleEvents(
    GameSystem game, PeopleSystem people, WorkersSystem workers, PrisonersSystem prisoners, ProfitsService profits, PrisonMainMenu mainMenu) : IInitializable
{
    public void Initialize()
    {
        people.CountChanged += _ => OnCountChanged();
        workers.HiredCountChanged += mainMenu.RefreshEmployeeAlert;
        prisoners.EntryMoneyReceived += (_, money) => mainMenu.ShowBenefitAlert(BenefitType.PrisonerEnter, money);
        prisoners.Reformed += OnPrisonerReformed;
    }

    private void OnCountChanged()
    {
        // As in the cells, hundreds come and go before that.
        if (game.IsPlaying)
        {
            profits.RefreshProfits();
        }
    }

    private void OnPrisonerReformed(PrisonerController prisoner, bool showAlert)
    {
        mainMenu.RefreshPrestigeAlert();
        if (showAlert)
        {
            mainMenu.ShowBenefitAlert(BenefitType.PrisonerReformed, prisoner.Model.Template.FinalMoney);
        }
    }
}
