/*
 * Names the sound clips as constants, to be passed as the string that SoundService.PlaySound looks
 * up among the clips of the sound settings. A name that is missing there plays nothing and logs an
 * error, so a changed value here needs a clip of that name in the settings. The compiler cannot
 * notice a mismatch.
 */
namespace Gatehouse.Framework.Presentation.Audio;

/// <summary>The names by which the game's code asks for sounds. Several share one, and those that only other games play have no recipe here.</summary>
public static class Sounds
{
    public const string PaginateLeft = "pagination_left";
    public const string PaginateRight = "pagination_right";
    public const string Click = "ui_button_click";
    public const string ClickPremium = "ui_button_click_premium";
    public const string ProductUnlocked = "product_discovered";
    /// <summary>
    /// Same string as MoneyExplosion, so a new clip under it changes both; to part them, give one a
    /// value of its own.
    /// </summary>
    public const string GemsExplosion = "ui_win_resource";
    public const string GemsUpdate = "ui_count_resource";
    public const string MoneyExplosion = "ui_win_resource";
    public const string MoneyUpdate = "ui_count_resource";
    public const string LoseMoney = "ui_lose_money";
    /// <summary>
    /// Opening a menu sounds like paging right, and closing one like paging left.
    /// </summary>
    public const string OpenMenu = "pagination_right";
    public const string CloseMenu = "pagination_left";
    public const string Build = "construction_shop";
    /// <summary>
    /// Nothing here picks among the four: the caller names the one it wants.
    /// </summary>
    public const string CollectMoney1 = "collect_truck_1";
    public const string CollectMoney2 = "collect_truck_2";
    public const string CollectMoney3 = "collect_truck_3";
    public const string CollectMoney4 = "collect_truck_4";
    public const string BusHorn = "bus_horn";
    public const string MarketingPaper = "marketing_paper";
    public const string MarketingRadio = "marketing_radio";
    public const string MarketingTV = "marketing_tv";
    public const string MarketingSocial = "marketing_social";
    public const string MarketingBikes = "marketing_bikes";
    public const string DialogAppear = "dialog_appear";
    public const string DialogDisappear = "dialog_disappear";
    public const string DialogMouthClosed = "voice_mouth_closed";
    public const string DialogMouthOpened = "voice_mouth_opened";
    public const string DialogSmile = "voice_smile";
    public const string DialogShy = "voice_shy";
    public const string DialogAngry = "voice_angry";
    public const string EvolutionStinger = "evolution_stinger";
}
