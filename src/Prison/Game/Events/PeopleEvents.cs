/*
 * Keeps the figures and alerts on screen in step with prisoners and workers. Changes in the number
 * of people and in the occupants of cells both end in CountAnew, while hiring, entry money and
 * reform go to the main menu.
 */
using Gatehouse.Engine.Wiring;
using Gatehouse.Prison.Economy;
using Gatehouse.Prison.Levels;
using Gatehouse.Prison.Menus;
using Gatehouse.Prison.Menus.Widgets;
using Gatehouse.Prison.People;
using Gatehouse.Prison.People.Prisoners;
using Gatehouse.Prison.People.Workers;
using Gatehouse.Prison.World.Zones;

namespace Gatehouse.Prison.Game.Events;

/// <summary>What follows when somebody comes or goes.</summary>
public sealed class PeopleEvents(
    GameSystem game,
    PrisonLevelsSystem levels,
    ZonesSystem zones,
    PeopleSystem people,
    WorkersSystem workers,
    PrisonersSystem prisoners,
    ProfitsService profits,
    PrisonHeader header,
    PrisonMainMenu mainMenu) : IInitializable
{
    public void Initialize()
    {
        people.CountChanged += _ => CountAnew();
        levels.SceneLoaded += _ =>
        {
            // Cells belong to a scene, so they are subscribed to after each load, and only those
            // in ZonesInScene at that moment are heard.
            foreach (var cell in zones.ZonesInScene.OfType<CellController>())
            {
                cell.OccupantsChanged += CountAnew;
            }
        };
        workers.HiredCountChanged += mainMenu.RefreshEmployeeAlert;
        prisoners.EntryMoneyReceived += (_, money) => mainMenu.ShowBenefitAlert(BenefitType.PrisonerEnter, money);
        prisoners.Reformed += OnPrisonerReformed;
    }

    /// <summary>
    /// Does nothing until GameSystem.IsPlaying is true; GameSystem.Resume refreshes the header when
    /// play begins.
    /// </summary>
    private void CountAnew()
    {
        // Hundreds come and go while nobody plays yet, and are counted once before he does.
        if (game.IsPlaying)
        {
            profits.RefreshProfits();
            header.RefreshPrisoners();
        }
    }

    /// <summary>
    /// The prestige alert is refreshed even when showAlert is false, which only holds back the
    /// message with the final money.
    /// </summary>
    private void OnPrisonerReformed(PrisonerController prisoner, bool showAlert)
    {
        mainMenu.RefreshPrestigeAlert();
        if (showAlert)
        {
            mainMenu.ShowBenefitAlert(BenefitType.PrisonerReformed, prisoner.Model.Template.FinalMoney);
        }
    }
}
