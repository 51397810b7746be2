using Gatehouse.Framework.Backend.Client;
using Gatehouse.Framework.Data.Prizes;
using Gatehouse.Framework.Foundation;

namespace Gatehouse.Framework.Metagame.Prizes;

/// <summary>What came of an attempt to win something.</summary>
/// <param name="Code"><see cref="ErrorCodes.None"/>, or why there are no prizes.</param>
/// <param name="Prizes">What the player has now.</param>
public sealed record PrizeAnswer(int Code, IReadOnlyList<GachaPrizesModel> Prizes)
{
    /// <summary>The game itself refuses, or the server has. The server's own reason stays in the log.</summary>
    public static PrizeAnswer Refuse(int code) => new(code, []);

    public static PrizeAnswer Of(CallBase call, IReadOnlyList<GachaPrizesModel> prizes) =>
        call.IsOk ? new PrizeAnswer(ErrorCodes.None, prizes) : Refuse(ErrorCodes.ResultCallError);
}
