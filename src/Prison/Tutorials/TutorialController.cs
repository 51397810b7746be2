using Gatehouse.Engine.Logging;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Wiring;
using Gatehouse.Framework.Foundation.Messages;
using Gatehouse.Framework.Presentation.Menus;
using Gatehouse.Framework.World.Machines;
using Gatehouse.Prison.Levels;
using Gatehouse.Prison.Menus;
using Gatehouse.Prison.World.Zones;

namespace Gatehouse.Prison.Tutorials;

/// <summary>One tutorial: knows when it is due and when it has nothing left to teach, and tells its state machine what the player does.</summary>
public abstract class TutorialController : Component
{
    protected const string SecondPrison = "PRISON_01";

    private readonly List<Action> _subscriptions = [];

    [Inject]
    private readonly PrisonUISystem _ui = null!;

    [Inject]
    private readonly MessageBus _messages = null!;

    public virtual bool ShouldStart => true;

    /// <summary>The player has done already what the tutorial teaches. It is asked once, when a prison opens.</summary>
    public virtual bool ShouldBeCompleted => false;

    [Inject]
    protected ZonesSystem Zones { get; private set; } = null!;

    [Inject]
    protected PrisonLevelsSystem Levels { get; private set; } = null!;

    protected Fsm Fsm => field ??= Object.Get<Fsm>()!;

    public void Play()
    {
        Stop();
        _ui.MenuOpened += OnMenuOpened;
        _ui.MenuClosed += OnMenuClosed;
        Prepare();
        Fsm.Enable();

        // At once: until the next frame, a tap could still open a menu.
        Fsm.Tick(0);
    }

    public void Stop()
    {
        Fsm.Disable();
        _ui.MenuOpened -= OnMenuOpened;
        _ui.MenuClosed -= OnMenuClosed;
        _subscriptions.ForEach(static unsubscribe => unsubscribe());
        _subscriptions.Clear();
    }

    public void SendEvent(string eventName)
    {
        Log.Info($"#Tutorial# Sending event : {eventName} to {Object.Name}");
        Fsm.SendEvent(eventName);
    }

    protected override void OnCreate() => Fsm.Initialize();

    /// <summary>Hands over what the state machine looks at, and chooses what it hears of.</summary>
    protected virtual void Prepare()
    {
    }

    /// <summary>Where the camera looks to show a zone.</summary>
    protected SceneObject? ZoomPointOf(string zoneId) => Zones.Find(zoneId)?.View?.ZoomPoint?.Object;

    /// <summary>Tells the state machine of what happens in the game, until the tutorial ends.</summary>
    /// <param name="describe">Gives the name of the machine's event, or none.</param>
    protected void Forward<T>(Func<T, string?> describe)
        where T : IMessageBusEvent
    {
        _messages.Subscribe<T>(Send);
        _subscriptions.Add(() => _messages.UnSubscribe<T>(Send));

        void Send(T happened)
        {
            if (describe(happened) is { } eventName)
            {
                SendEvent(eventName);
            }
        }
    }

    private void OnMenuOpened(Menu menu) => SendEvent($"Ui/Open/{menu.Object.Name}");

    private void OnMenuClosed(Menu menu) => SendEvent($"Ui/Close/{menu.Object.Name}");
}
