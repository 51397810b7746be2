/*
 * Picks a language when the task starts, switches the game's texts to it and then completes,
 * whether or not the switch worked.
 */
using Gatehouse.Engine.Logging;
using Gatehouse.Engine.Texts;
using Gatehouse.Engine.Wiring;
using Gatehouse.Framework.Foundation.Kernels;
using Task = Gatehouse.Framework.Foundation.Tasks.Task;

namespace Gatehouse.Framework.Foundation.Startup;

/// <summary>Chooses the language of the game, once.</summary>
public sealed class TaskInitLocale : Task
{
    [Inject]
    private readonly KernelSettings _kernelSettings = null!;

    [Inject]
    private readonly TextService _texts = null!;

    public override void DoStart()
    {
        dontRunAgain = true;
        // A forced language wins; DISABLED means that none is forced, so the device's language is
        // turned into a code instead.
        var language = _kernelSettings.forcedLanguage == KernelSettings.LANGUAGE_CODE.DISABLED
            ? LanguageUtil.GetLanguageCode(LanguageUtil.GetDeviceLanguage())
            : _kernelSettings.forcedLanguage;
        try
        {
            if (!_texts.Switch(language.ToString()))
            {
                Log.Error("Local localization loading failed");
            }
        }
        catch (Exception error)
        {
            Log.Error($"Local localization loading exception: {error.Message}");
        }

        // Reached after a false result or an exception too: a failed switch is logged, and the
        // task still ends.
        Complete();
    }
}
