using Gatehouse.Engine.Wiring;
using Gatehouse.Framework.Foundation.Tasks;

namespace Gatehouse.Framework.Startup.Screens;

/// <summary>Shows the splash screen and enters the game behind it.</summary>
public sealed class TaskRefreshSplashScreen : GameTask
{
    [Inject]
    private readonly SplashScreen _splashScreen = null!;

    public override void DoStart()
    {
        _splashScreen.Initialize();
        _splashScreen.HideInstantly();
        _splashScreen.GainFocus();
        _splashScreen.OnEnterButtonClick();
        Complete();
    }
}
