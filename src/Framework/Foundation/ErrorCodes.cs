/*
 * Names the numbers by which a caller tells how a request ended. Low numbers are general outcomes;
 * from 200 on, codes are mostly grouped by feature in blocks of a hundred, and from 10000 on by
 * name prefix, in wider ranges that are often split into hundreds again. Many blocks repeat the
 * same last two digits for the same meaning, but not all do, so a meaning must be read from the
 * constant and not computed. Constants are compiled into the assemblies that use them, so a
 * changed number takes effect there only after a rebuild.
 */
namespace Gatehouse.Framework.Foundation;

/// <summary>Every result code that the game server and the shared rules answer with. They agree on the numbers, gaps included.</summary>
public static class ErrorCodes
{
    /// <summary>
    /// Not the default of an int: a variable that was never set holds 0, which reads as
    /// ResultFatalError. Code that wants None has to assign it.
    /// </summary>
    public const int None = 99;
    /// <summary>
    /// The only negative code. It sorts below ResultFatalError and ResultOK, so a test for codes
    /// greater than ResultOK does not catch it.
    /// </summary>
    public const int NotImplemented = -1;
    public const int ResultFatalError = 0;
    /// <summary>
    /// Failures lie on both sides of this number, with 0 and -1 below it and 2 onwards above, so
    /// success has to be tested by equality and not by order. It is also not the only code whose
    /// name says OK; see InBoxOk, TarvelBossesOk and OstrapelAlchemistOk.
    /// </summary>
    public const int ResultOK = 1;
    public const int ResultCallError = 2;
    public const int UnexpectedException = 3;
    public const int ConnectionError = 4;
    public const int ErrorDownloadingGameData = 5;
    public const int UserBanned = 6;
    public const int ProxyError = 7;
    public const int BadSign = 10;
    public const int BadParameters = 11;
    public const int ClientVersionRequireUpdate = 12;
    public const int ServerUnderMaintenance = 13;
    /// <summary>
    /// Session codes start right after None, so a range meant for the general codes has to end at
    /// 99 or below.
    /// </summary>
    public const int ResultSessionNotFound = 100;
    public const int ResultSessionAnotherDevice = 101;

    /// <summary>
    /// Several features open their block with a None of their own. It is a different number from
    /// the general None, so 200 compared with 99 does not match.
    /// </summary>
    public const int BuildingsNone = 200;
    public const int BuildingsNoResources = 201;
    public const int BuildingsInvalidOperation = 202;
    public const int BuildingsInvalidDefinition = 203;
    public const int BuildingsMainBuildingMissing = 204;
    public const int BuildingsInvalidMainBuildingLevel = 205;
    public const int BuildingsMaxQuantityReached = 206;
    public const int BuildingsMaxLevelReached = 207;
    /// <summary>
    /// The endings 11, 13 and 50 for an invalid template, instance and time come back in many later
    /// blocks, for example 611, 613 and 650 for characters. A new code in a block should not take
    /// one of these endings for something else.
    /// </summary>
    public const int BuildingsInvalidTemplateId = 211;
    public const int BuildingsNoProduction = 212;
    public const int BuildingsInvalidInstanceId = 213;
    public const int BuildingsInvalidId = 214;
    public const int BuildingUsedId = 215;
    public const int BuildingStateInvalid = 216;
    public const int BuildingsWorkerNotAvailable = 217;
    public const int BuildingsMaxWorkersUsed = 218;
    public const int BuildingsInvalidTime = 250;

    /// <summary>
    /// Items follow the building block's endings: 302 answers to 202, 311 to 211 and 313 to 213.
    /// </summary>
    public const int ItemsNone = 300;
    public const int ItemsNotStackable = 301;
    public const int ItemsInvalidOperation = 302;
    public const int ItemsNoQuantity = 304;
    public const int ItemsUnknownError = 310;
    public const int ItemsInvalidTemplateId = 311;
    public const int ItemsInvalidInstanceId = 313;
    /// <summary>
    /// Not the top of the block: crafting, upgrade and skill codes go on from 351 to 358.
    /// </summary>
    public const int ItemsInvalidTime = 350;
    public const int ItemsCraftingInsufficientItems = 351;
    public const int ItemsSourceItemNotFound = 352;
    public const int ItemsCraftingNotEnoughResources = 353;
    public const int ItemsNotUpgradable = 354;
    /// <summary>
    /// The skill codes sit inside the item block. Dividing a code by 100 gives 3 for both 355 and
    /// 354, so it cannot tell a skill failure from an item failure.
    /// </summary>
    public const int SkillsNone = 355;
    public const int SkillsNotUpgradable = 356;
    public const int SkillsSourceItemNotFound = 357;
    public const int SkillResourceNoQuantity = 358;

    /// <summary>
    /// A round number is not a None by rule: 400 is a failure, as are 700, 800 and 1100.
    /// </summary>
    public const int UnableToLoadUser = 400;

    public const int InventoryNone = 500;
    public const int InventoryInvalidItem = 501;
    /// <summary>
    /// The ending 07 often marks a limit, as in 207 for the highest building level and 607 for the
    /// highest rarity, though 907 has no constant and 1707 means something else.
    /// </summary>
    public const int InventoryFull = 507;
    public const int InventoryInvalidTemplateId = 511;
    public const int InventoryInvalidSlot = 512;
    public const int InventoryInvalidInstanceId = 513;
    public const int InventoryInvalidTime = 550;

    public const int CharacterNone = 600;
    public const int CharacterNoResources = 601;
    public const int CharacterNoFragments = 602;
    public const int CharacterInvalidDefinition = 603;
    public const int CharacterMaxLevelNeeded = 605;
    public const int CharacterMaxRarityReached = 607;
    public const int CharacterUnknownError = 610;
    public const int CharacterInvalidTemplateId = 611;
    public const int CharacterInvalidInstanceId = 613;
    public const int CharacterInvalidTime = 650;

    /// <summary>
    /// Gachas and spins share the 700 block, so its numbers do not say by themselves which of the
    /// two failed.
    /// </summary>
    public const int GachaNotFound = 700;
    public const int GachaConfigurationNotFound = 701;
    public const int SpinsConfigurationNotFound = 702;
    public const int SpinNotFound = 703;
    public const int SpinNotEnoughResources = 704;
    public const int SpinNotActive = 705;
    public const int SpinInvalidDate = 706;

    /// <summary>
    /// The two kinds of purchase are mixed here: 800 and 803 belong to InApp, 801 and 802 to
    /// InGame. A range test cannot separate them.
    /// </summary>
    public const int InAppNotFound = 800;
    public const int InGameNotFound = 801;
    public const int InGameInsufficientResources = 802;
    public const int InAppInvalidReceipt = 803;

    /// <summary>
    /// This block covers nicknames up to 901 and the player's resources from 902 on.
    /// </summary>
    public const int UsedOrInvalidNick = 900;
    public const int UserAlreadyHasNick = 901;
    public const int UserUnknownResource = 902;
    public const int UserResourcePremiumNotFound = 903;
    public const int UserFillWarehouseInsufficientPremium = 904;
    public const int UserFillAlreadyMax = 905;

    public const int ResultBIErrorCreatePlayerError = 1000;

    public const int QuestsNotFound = 1100;
    public const int QuestsNotComplete = 1101;
    public const int QuestsUnableToClaimUnknown = 1102;
    public const int QuestsAlreadyClaimed = 1103;

    /// <summary>
    /// Named as a success but numbered 1200, so a comparison with ResultOK, which is 1, fails for
    /// it.
    /// </summary>
    public const int InBoxOk = 1200;
    public const int InBoxMessageNotFound = 1201;
    public const int InBoxMessageHasNoRewards = 1202;

    /// <summary>
    /// Tiered and incremental sales count from 1301 and 1401; the round numbers 1300 and 1400 have
    /// no constant.
    /// </summary>
    public const int SaleTierNotFound = 1301;
    public const int SaleNotFound = 1302;
    public const int SaleIndexInvalid = 1303;

    public const int IncrementalSaleNotFound = 1401;
    public const int IncrementalSaleNotEnoughtResources = 1402;
    public const int IncrementalSalePurchaseLimitReached = 1403;

    public const int FriendsInvalidUser = 1500;
    /// <summary>
    /// One of three separate friend limits: 1501, 1505 for the other user and 1507 for today. Code
    /// that treats them alike has to list all three.
    /// </summary>
    public const int FriendsMaxFriendsReached = 1501;
    public const int FriendsUserAlreadyFriend = 1502;
    public const int FriendsUserAlreadyPending = 1503;
    public const int FriendsUserNotPending = 1504;
    public const int FriendsOtherMaxFriendsReached = 1505;
    public const int FriendsNotFriends = 1506;
    public const int FriendsTodayMaxFriendsReached = 1507;

    public const int CombatLogNone = 1600;
    public const int CombatLogInvalidRevengeId = 1601;
    public const int CombatLogCombatCannotBeAvenged = 1602;
    public const int CombatLogRevengeInvalidOpponent = 1603;

    public const int ClanNone = 1700;
    /// <summary>
    /// The codes from 1701 to 1704 concern creating a clan; those after them concern membership and
    /// permissions.
    /// </summary>
    public const int ClanCreateInvalidName = 1701;
    public const int ClanCreateNameAlreadyUsed = 1702;
    public const int ClanCreateNotEnoughLevel = 1703;
    public const int ClanCreateNotEnoughResources = 1704;
    public const int ClanUserAlreadyBelongsToAClan = 1705;
    public const int ClanUserMustWaitAfterJoinOrBeExpelled = 1706;
    public const int ClanNotInClan = 1707;
    public const int ClanNotEnoughtPermissions = 1708;
    public const int ClanDoesNotExists = 1709;
    public const int ClanJoinMemberLimitReached = 1710;

    public const int ChestsNone = 1800;
    public const int ChestsNotEnoughResources = 1801;
    /// <summary>
    /// Chests use the building endings again: 1811, 1813, 1816 and 1850 answer to 211, 213, 216 and
    /// 250.
    /// </summary>
    public const int ChestsInvalidTemplateId = 1811;
    public const int ChestsInvalidInstanceId = 1813;
    public const int ChestsInvalidState = 1816;
    public const int ChestsInvalidTime = 1850;

    public const int SocialNetworkLinkNone = 1900;
    public const int SocialNetworkLinkAlreadyExists = 1901;
    public const int SocialNetworkLinkDoesNotExist = 1902;

    public const int SkinNone = 2000;
    public const int SkinInvalidOperation = 2002;
    public const int SkinInvalidTemplateId = 2011;
    public const int SkinInvalidTime = 2050;

    public const int FlashSalesNone = 2100;
    public const int FlashSalesInvalidId = 2101;
    public const int FlashSalesInvalidStaticId = 2102;

    public const int QuenthalInvalidCampaignId = 2201;

    /// <summary>
    /// The Tarvel codes split by hundreds: levels from 10000, arena from 10100, merchants from
    /// 10200, bosses from 10300 and the explorer from 10400.
    /// </summary>
    public const int TarvelLevelNotFound = 10000;
    public const int TarvelNotEnoughEnergy = 10001;
    public const int TarvelLevelNotStarted = 10002;
    public const int TarvelInvalidCharacterCount = 10003;
    public const int TarvelArenaTooManyCharacters = 10100;
    public const int TarvelArenaInvalidCharacter = 10101;
    public const int TarvelFatalMainCharacterNotFound = 10102;
    public const int TarvelArenaTooSoonToRefresh = 10103;
    public const int TarvelArenaRivalNotFound = 10104;
    public const int TarvelArenaRivalAlreadyDefeated = 10105;
    public const int TarvelArenaRivalVengeanceAlreadyDone = 10106;
    public const int TarvelArenaNotEnougTickets = 10107;
    public const int TarvelArenaNotPrepared = 10108;
    public const int TarvelMerchantAlreadyBought = 10200;
    public const int TarvelMerchantInsufficientResoruces = 10201;
    public const int TarvelMerchantNotFound = 10202;
    public const int TarvelDynamicMerchantNotFound = 10203;
    public const int TarvelMerchantItemNotFound = 10204;
    /// <summary>
    /// This and the next code are numbered in the merchant hundred although their names speak of
    /// item types.
    /// </summary>
    public const int TarvelUnableToProcessItemType = 10205;
    public const int TavrelItemTypeProcessorFailed = 10206;
    /// <summary>
    /// A success by name in the middle of failures, so treating all of 10300 to 10303 as errors
    /// would catch it too.
    /// </summary>
    public const int TarvelBossesOk = 10300;
    public const int TarvelBossesInsufficentResources = 10301;
    public const int TarvelBossesInvalidBoss = 10302;
    public const int TarvelBossesAlreadyInvoked = 10303;
    public const int TarvelExplorerNone = 10400;
    public const int TarvelExplorerAlreadySended = 10401;
    public const int TarvelExplorerInsufficentResources = 10402;
    /// <summary>
    /// The explorer does not follow the ending 50: its invalid time is 10403.
    /// </summary>
    public const int TarvelExplorerInvalidTime = 10403;
    public const int TarvelExplorerInvalidWatchVideo = 10404;
    public const int TarvelExplorerMaxLevelReached = 10405;
    public const int TarvelExplorerMaxVideosReached = 10406;

    /// <summary>
    /// The Morvain codes split by hundreds as well: rooms from 20000, improvements from 20100,
    /// battles from 20200, squads from 20300, PVE from 20400, events from 20600 and items from
    /// 20700.
    /// </summary>
    public const int MorvainRoomNone = 20000;
    public const int MorvainRoomInvalidOperation = 20002;
    public const int MorvainRoomFull = 20007;
    public const int MorvainRoomInvalidTemplateId = 20011;
    public const int MorvainRoomInvalidSlot = 20012;
    public const int MorvainRoomInvalidInstanceId = 20013;
    /// <summary>
    /// The layout failures of a room run from 20017 to 20021. Those of an improvement are 20126 and
    /// 20127, so the same kind of failure has different endings in the two hundreds.
    /// </summary>
    public const int MorvainRoomInvalidLayoutNotPlaced = 20017;
    public const int MorvainRoomInvalidLayoutPlaceUsed = 20018;
    public const int MorvainRoomInvalidLayoutUnreachable = 20019;
    public const int MorvainRoomInvalidLayoutNeedsFoundations = 20020;
    public const int MorvainRoomInvalidLayoutOrchard = 20021;
    public const int MorvainRoomLevelNotDefined = 20024;
    public const int MorvainRoomIsBeingBuilt = 20025;
    public const int MorvainRoomInvalidTime = 20050;
    public const int MorvainImprovementNone = 20100;
    public const int MorvainImprovementInvalidTemplateId = 20111;
    public const int MorvainImprovementInvalidInstanceId = 20113;
    public const int MorvainImprovementInvalidRoom = 20117;
    public const int MorvainImprovementNotInitialized = 20118;
    public const int MorvainImprovementInvalidIndex = 20119;
    public const int MorvainImprovementDuplicatedIndex = 20120;
    public const int MorvainImprovementInvalidPosition = 20121;
    public const int MorvainImprovementWithoutRoom = 20122;
    public const int MorvainImprovementNotEnoughRoomLevel = 20123;
    public const int MorvainImprovementLevelNotDefined = 20124;
    public const int MorvainImprovementNotEnoughResources = 20125;
    public const int MorvainImprovementInvalidLayoutPlaceUsed = 20126;
    public const int MorvainImprovementInvalidLayoutPosition = 20127;
    public const int MorvainImprovementInvalidTime = 20150;
    public const int MorvainBattleNone = 20200;
    public const int MorvainBattleInvalidRival = 20201;
    public const int MorvainBattleAttackingHimself = 20202;
    public const int MorvainBattleEmptyBaseCamp = 20203;
    public const int MorvainBattleInvalidWarehouse = 20204;
    public const int MorvainBattleTooManyWarehouses = 20205;
    public const int MorvainBattleEnoughResources = 20206;
    public const int MorvainBattleNoPlunderingRule = 20207;
    public const int MorvainBattleNonPlunderableResource = 20208;
    public const int MorvainBattleInvalidRoom = 20209;
    public const int MorvainBattleInvalidVictoryData = 20210;
    public const int MorvainBattleInvalidBattleToken = 20211;
    public const int MorvainBattleInvalidTime = 20250;
    public const int MorvainSquadNone = 20300;
    public const int MorvainSquadMaxReached = 20306;
    public const int MorvainSquadTooBig = 20307;
    public const int MorvainPVENone = 20400;
    public const int MorvainPVEChapterOrLevelNotDefined = 20401;
    public const int MorvainPVEWrongProgress = 20402;
    public const int MorvainPVEInvalidTime = 20450;
    /// <summary>
    /// The 20500 hundred has no None and starts at 20501.
    /// </summary>
    public const int MorvainNotEnoughEnergy = 20501;
    public const int MorvainFreeBuilderAlreadyClaimed = 20502;
    public const int MorvainEventNone = 20600;
    public const int MorvainEventNotEnoughResources = 20601;
    public const int MorvainEventInvalidToken = 20602;
    public const int MorvainEventDoesNotExist = 20603;
    public const int MorvainEventInvalidScore = 20604;
    public const int MorvainEventNotEnoughLevel = 20605;
    public const int MorvainEventNotStarted = 20606;
    public const int MorvainEventNotFinished = 20607;
    public const int MorvainEventAlreadyFinished = 20608;
    public const int MorvainItemNone = 20700;
    public const int MorvainItemMaxLevelReached = 20701;
    public const int MorvainItemNoFragments = 20702;
    public const int MorvainItemNoResources = 20703;
    /// <summary>
    /// Stands apart from the item codes, which end at 20703, yet falls in the same hundred.
    /// </summary>
    public const int MorvainTokenNotFound = 20720;

    /// <summary>
    /// Cards take 30100, matchmaking 30200 and incremental flash sales 30300. The card endings 01,
    /// 07, 11, 13 and 50 match those of the buildings.
    /// </summary>
    public const int FendrixCardsNone = 30100;
    public const int FendrixCardsNotEnoughResources = 30101;
    public const int FendrixCardsNotEnoughFragments = 30102;
    public const int FendrixCardsMaxLevelReached = 30107;
    public const int FendrixCardsUnknownError = 30110;
    public const int FendrixCardsInvalidTemplateId = 30111;
    public const int FendrixCardsInvalidInstanceId = 30113;
    public const int FendrixCardsInvalidTime = 30150;
    public const int FendrixMatchmakingInvalidUserId = 30201;
    public const int FendrixMatchmakingInvalidBattleId = 30202;
    public const int FendrixMatchmakingInvalidTime = 30250;
    public const int FendrixIncrementalFlashSaleNotEnoughResources = 30301;
    public const int FendrixIncrementalFlashSaleNoAvailable = 30302;

    public const int GrelmarkBattleNone = 40000;
    /// <summary>
    /// Here an invalid time ends in 01 and not in 50.
    /// </summary>
    public const int GrelmarkBattleInvalidTime = 40001;
    public const int GrelmarkBattleInvalidEnemy = 40002;
    public const int GrelmarkBattleEnoughResources = 40003;
    public const int GrelmarkBattleInvalidToken = 40004;
    public const int GrelmarkBattleAttackingHimself = 40005;
    public const int GrelmarkBattleEndDataDoesNotMatch = 40006;
    public const int GrelmarkInvalidChapter = 40007;
    public const int GrelmarkInvalidLevel = 40008;
    public const int GrelmarkNotEnoughLives = 40009;
    /// <summary>
    /// The numbering jumps from 40009 to 40100, so Grelmark codes fill two hundreds.
    /// </summary>
    public const int GrelmarkNotEnoughPotions = 40100;
    public const int GrelmarkNotEnoughGold = 40101;
    public const int GrelmarkMaxLevelReached = 40102;

    /// <summary>
    /// Ostrapel begins at 41000, which leaves Grelmark only the 40000s. Dividing by 10000 gives 4
    /// for both, so telling them apart takes the thousands.
    /// </summary>
    public const int OstrapelUnknownNode = 41000;
    public const int OstrapelAlreadyCompleted = 41001;
    public const int OstrapelNotEnoughSouls = 41002;
    public const int OstrapelNotEnoughEnergy = 41003;
    public const int OstrapelLevelNotStarted = 41004;
    /// <summary>
    /// Within one hundred, recruiters start at 41010 and the alchemist at 41030, with the last loot
    /// at 41017 between them.
    /// </summary>
    public const int OstrapelRecruitersBadObjective = 41010;
    public const int OstrapelRecruitersAlreadyCompleted = 41011;
    public const int OstrapelRecruiterObjectiveNotReadyToClaim = 41012;
    public const int OstrapelRecruiterNotEnoughPremium = 41013;
    public const int OstrapelRecruiterNotFound = 41014;
    public const int OstrapelRecruiterAlreadyInProgress = 41015;
    public const int OstrapelRecruiterNotInProgress = 41015;
    public const int OstrapelRecruiterNotEnoughResources = 41016;
    public const int OstrapelLastLootNotFound = 41017;
    public const int OstrapelAlchemistNotFound = 41030;
    public const int OstrapelAlchemistAlreadyStarted = 41031;
    public const int OstrapelAlchemistTooManyBoosts = 41032;
    public const int OstrapelAlchemistClaimTooSoon = 41033;
    public const int OstrapelAlchemistNotElaborating = 41034;
    /// <summary>
    /// Another success by name among failures, with a failure right after it, so neither end of the
    /// alchemist's numbers marks success.
    /// </summary>
    public const int OstrapelAlchemistOk = 41035;
    public const int OstrapelAlchemistNotEnoughResources = 41036;

    /// <summary>
    /// Sorvelt and Wystrel codes reuse the short endings: 01 for resources, 11 for a template and
    /// 50 for a time. Only the ten thousands tell 50011 from 60011.
    /// </summary>
    public const int SorveltNotEnoughResources = 50001;
    public const int SorveltMaxLevelReached = 50007;
    public const int SorveltInvalidTemplateId = 50011;
    public const int SorveltInvalidTime = 50050;

    public const int WystrelNotEnoughResources = 60001;
    public const int WystrelInvalidTemplateId = 60011;
    public const int WystrelInvalidState = 60016;
    public const int WystrelInvalidTime = 60050;
}
