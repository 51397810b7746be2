using Gatehouse.Engine;
using Gatehouse.Engine.Hosts;
using Gatehouse.Engine.Logging;
using Gatehouse.Engine.Waiting;
using Gatehouse.Framework.Data.Models;
using Gatehouse.Framework.Foundation;
using Gatehouse.Prison.Saves;

namespace Gatehouse.Prison.Menus;

/// <summary>Asks players who like the game to tell others, and those who don't to tell us.</summary>
public sealed class ReviewService(PrisonUISystem ui, SaveService saves, GameSettings settings, UserModel user, ApplicationLife life, Waits waits)
{
    private const int AskCountMax = 999_999_999;
    private const string TitleKey = "UI_REVIEW_TITLE";

    /// <summary>Asks as soon as nothing else is open.</summary>
    public async Task AskWhenNobodyIsBusy()
    {
        await waits.Until(() => ui is { HasAnyMenuActive: false, IsTutorialRunning: false }, ui);
        await AskForReview();
    }

    /// <summary>Asks now. Ends with the player's last answer, or at once when he will not be asked.</summary>
    public async Task AskForReview()
    {
        if (settings.UrlGooglePlay.Length == 0)
        {
            return;
        }

        var review = saves.Review;
        if (review.HasReviewed || review.AskCount >= AskCountMax)
        {
            Log.Info(review.HasReviewed
                ? "#Review# User has already reviewed the game. Ignoring review request."
                : "#Review# Review has been asked too many times. Ignoring review request.");
            return;
        }

        review.AskCount++;
        switch (await ui.ShowBinaryChoicePopup(TitleKey, "UI_REVIEW_DESCRIPTION_1", "UI_YES", "UI_BUTTON_NO_MUCH"))
        {
            case true:
                saves.Review.HasReviewed = true;
                life.OpenAddress(settings.UrlGooglePlay);
                break;
            case false when settings.SupportMail.Length > 0 && await ui.ShowBinaryChoicePopup(TitleKey, "UI_REVIEW_DESCRIPTION_2", "UI_BUTTON_SURE", "UI_BUTTON_NO_THANKS") == true:
                OpenMail();
                break;
        }
    }

    /// <summary>Begins a mail to those who help players. It takes their address.</summary>
    public void OpenMail()
    {
        var body = $"\n \n \n \n\n{new string('-', 53)}\nUser id: {user.IdUser}\n Nick: {user.Nick.Value}\n Platform: {Environment.OSVersion.Platform}\n Device: {Device.Model}\n Version: {settings.AppVersion}";
        life.OpenAddress(
            $"mailto:{settings.SupportMail}?subject={Uri.EscapeDataString(settings.AppName + ", support")}&body={Uri.EscapeDataString(body)}");
    }
}
