using System.Text.Json;

namespace Gatehouse.Framework.Metagame.Clans;

/// <summary>What came of an operation on clans. The server's other codes come as they are, without a name here.</summary>
public enum EClanOperationError
{
    ServerUnknownError = -1,
    ServerException = 3,
    None = 1700,
    InvalidName,
    NameAlreadyInUse,
    NotEnoughLevel,
    NotEnoughResources,
    AlreadyInClan,
    ExitDelayNotExpired,
    NotInClan,
    NotEnoughPermissions,
    NoClanFound,
    MemberLimitReached,
}

public static class ClanOperationErrors
{
    /// <summary>Names an outcome in the way of reports: "ALREADY_IN_CLAN".</summary>
    public static string FromErrorToString(this EClanOperationError error) => error switch
    {
        EClanOperationError.ServerUnknownError => "SERVER_UNKOWN_ERROR",
        _ => Enum.GetName(error) is { } name ? JsonNamingPolicy.SnakeCaseUpper.ConvertName(name) : "UNKNOWN_ERROR",
    };
}
