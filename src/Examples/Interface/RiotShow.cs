/*
 * Keeps riots coming: Update ticks the service made in OnStart and starts a riot whenever the calm
 * has run out, while an alert is bound to the same service.
 */
using Gatehouse.Engine;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Wiring;
using Gatehouse.Prison.Menus.Widgets;
using Gatehouse.Prison.People.Prisoners;

namespace Gatehouse.Examples.Interface;

/// <summary>Lets one short riot follow another.</summary>
public sealed class RiotShow : Component, IUpdated
{
    private const int RiotSeconds = 20;
    private const float SecondsBetween = 3f;

    private RiotService _riots = null!;
    private float _calm;

    [Field]
    private readonly RiotAlert _alert = null!;

    [Inject]
    private readonly Chance _chance = null!;

    public void Update(float seconds)
    {
        _riots.Tick(seconds);
        // Stays at 3 during a riot and counts down after it. It begins at 0, so the first riot
        // does not wait.
        _calm = _riots.IsRiotOnProgress ? SecondsBetween : _calm - seconds;
        if (_calm <= 0f)
        {
            _riots.StartRiot();
        }
    }

    protected override void OnStart()
    {
        _riots = new RiotService(new RiotSettings { RiotDuration = RiotSeconds }, _chance);
        _alert.BindTo(_riots);
    }
}
