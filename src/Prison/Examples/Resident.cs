using Gatehouse.Engine.Drawing.Animation;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Waiting;
using Gatehouse.Engine.Wiring;
using Gatehouse.Framework.Libraries.Walk;
using Gatehouse.Prison.World.Slots;
using Gatehouse.Prison.World.Zones;

namespace Gatehouse.Prison.Examples;

/// <summary>Somebody in the tour of a prison: goes from place to place and does what is done there.</summary>
public sealed class Resident : WalkingBody
{
    /// <summary>Metres per second at which the legs fit the ground.</summary>
    private const float WalkSpeed = 3f;

    private const string Undressed = "_nude";

    [Inject]
    private readonly Waits _waits = null!;

    private Animator _animator = null!;
    private WalkNavigationController _navigation = null!;

    public override float Speed => _animator.Speed * WalkSpeed;

    public override float RotationSpeed => 450f;

    /// <param name="walkSystem">Moves the body.</param>
    /// <param name="choose">Answers the next place, or none when all are taken.</param>
    /// <param name="leave">Gets the place back.</param>
    public async Task Live(UnitWalkSystem walkSystem, Func<SlotView?> choose, Action<SlotView> leave)
    {
        _animator = Object.Get<Animator>()!;
        _navigation = Object.Get<WalkNavigationController>()!;
        _navigation.Initialize(this, walkSystem);
        _animator.Speed = 0.85f + (Random.Shared.NextSingle() * 0.3f);

        // The day has begun already: everybody is at work or at rest somewhere.
        for (var walks = false; ; walks = true)
        {
            if (choose() is { } place)
            {
                if (walks)
                {
                    _navigation.MoveTo(place.Position);
                    await _waits.Until(() => !IsMoving, this);
                }

                await Use(place);
                leave(place);
            }

            await _waits.Seconds(Random.Shared.NextSingle(), this);
        }
    }

    private async Task Use(SlotView place)
    {
        if (!place.Exists())
        {
            return;
        }

        var stand = place.IsRemote && place.RemotePoint.Exists() ? place.RemotePoint : place.Object;
        _navigation.Teleport(stand.WorldPosition, stand.WorldRotation);
        if (place.HasAnimationAssociated)
        {
            _animator.Play(place.AnimationName);
            Wear(place.AnimationName == "shower" ? Undressed : "");
        }

        var zone = place.Object.GetAbove<ZoneView>();
        zone?.OnStartUsing();
        await _waits.Seconds(6f + (Random.Shared.NextSingle() * 14f), this);
        zone?.OnFinishUsing();
        Wear("");
        _animator.SetTrigger("goToIdle");
        _navigation.Teleport(place.Exists() ? place.Position : Position);
    }

    // Inmates have several bodies below one root, each in other clothes.
    private void Wear(string clothes)
    {
        var bodies = Object.SelfAndBelow().FirstOrDefault(part => part.Name.StartsWith("root_", StringComparison.Ordinal))?.Children ?? [];
        foreach (var body in bodies)
        {
            body.Active = body.Name == bodies[0].Name + clothes;
        }
    }
}
