namespace Gatehouse.Prison.Menus.Popups;

/// <summary>Is there while the game waits for its server. The player can't close it.</summary>
public sealed class WaitingServerResponsePopup : PrisonMenu
{
    protected override void OnBackButtonClickedInternal()
    {
    }
}
