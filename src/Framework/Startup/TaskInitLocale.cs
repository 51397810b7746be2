/*
 * Picks a language, gives CommonTexts its lookup and switches the text service over; a failed
 * switch is logged, and the task completes all the same.
 */
using Gatehouse.Engine.Logging;
using Gatehouse.Engine.Texts;
using Gatehouse.Engine.Wiring;
using Gatehouse.Framework.Foundation.Formatting;
using Gatehouse.Framework.Foundation.Tasks;

namespace Gatehouse.Framework.Startup;

/// <summary>Chooses the language of the game, once.</summary>
public sealed class TaskInitLocale : GameTask
{
    [Inject]
    private readonly KernelSettings _kernelSettings = null!;

    [Inject]
    private readonly TextService _texts = null!;

    public override void DoStart()
    {
        DontRunAgain = true;
        // DISABLED stands for no forced language: the device's own decides then.
        var language = _kernelSettings.ForcedLanguage == LanguageCode.DISABLED
            ? LanguageUtil.GetLanguageCode(LanguageUtil.GetDeviceLanguage())
            : _kernelSettings.ForcedLanguage;
        try
        {
            // Set before the switch, so the lookup is in place even when switching fails. It asks
            // the text service anew at each call.
            CommonTexts.Find = key => _texts.Get(key, "COMMON");
            if (!_texts.Switch(language.ToString()))
            {
                Log.Error("Local localization loading failed");
            }
        }
        catch (Exception error)
        {
            Log.Error($"Local localization loading exception: {error.Message}");
        }

        Complete();
    }
}
