using Gatehouse.Framework.Data.Prizes;
using Gatehouse.Framework.Foundation;

namespace Gatehouse.Framework.Metagame.Prizes;

/// <summary>What can be done with a chest.</summary>
public enum ChestAction
{
    StartOpen,
    OpenInstantly,
    FinishOpen,
    FinishOpenInstantly,
}

/// <summary>A chest of the player with its definition, and the rules of all chests. The game and its server both go by them.</summary>
public sealed record ChestModel(ChestDynamicModel Data, ChestStaticModel Template)
{
    /// <summary>Below zero for one that could have been opened already.</summary>
    public TimeSpan GetOpenTimeLeft(DateTime now) => Data.IsOpening ? Data.FinishOpenTime - now : TimeSpan.FromSeconds(Template.TimeToOpen);

    /// <param name="action">What shall be done.</param>
    /// <param name="now">The server's time.</param>
    /// <param name="canPay">Whether the player has the price of what is left to wait.</param>
    /// <returns>One of <see cref="ErrorCodes"/>.</returns>
    public int Check(ChestAction action, DateTime now, bool canPay)
    {
        var finishes = action is ChestAction.FinishOpen or ChestAction.FinishOpenInstantly;
        var isInTime = action switch
        {
            ChestAction.FinishOpen => now >= Data.FinishOpenTime,
            ChestAction.FinishOpenInstantly => now >= Data.StartOpenTime && now < Data.FinishOpenTime,
            _ => true,
        };
        return Data.IsOpening != finishes ? ErrorCodes.ChestsInvalidState
            : !isInTime ? ErrorCodes.ChestsInvalidTime
            : !canPay && action is ChestAction.OpenInstantly or ChestAction.FinishOpenInstantly ? ErrorCodes.ChestsNotEnoughResources
            : ErrorCodes.ChestsNone;
    }
}
