namespace Gatehouse.Framework.Foundation.Formatting;

/// <summary>The languages that a game can be set to.</summary>
public enum LanguageCode
{
    /// <summary>The device's language.</summary>
    DISABLED,
    ES,
    EN,
    DE,
    PT,
    RU,
    IT,
    FR,
    ZH,
    ZH_TW,
    JA,
    KO,
}
