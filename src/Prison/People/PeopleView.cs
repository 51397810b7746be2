using System.Globalization;
using System.Numerics;
using Gatehouse.Engine;
using Gatehouse.Engine.Drawing.Animation;
using Gatehouse.Engine.Drawing.Effects;
using Gatehouse.Engine.Drawing.Models;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Tweens;
using Gatehouse.Engine.Wiring;
using Gatehouse.Framework.World.Machines;
using Gatehouse.Framework.World.Walk;
using Gatehouse.Prison.Data;
using Gatehouse.Prison.World.Utilities;

namespace Gatehouse.Prison.People;

/// <summary>The body of a person. It goes back to its pool when he leaves, and serves the next one in another look.</summary>
public class PeopleView : WalkingBody, IAnimationFinishedListener
{
    private const float SignHeight = 2.1f;
    private const float UsualSpeed = 1f;
    private const float UsualRotationSpeed = 450f;
    private const float SecondsToFollow = 0.25f;

    /// <summary>Farther away nobody expects to see how he came there.</summary>
    private const float LongestHop = 2.5f;

    [Inject]
    private readonly PeopleViewSettings _settings = null!;

    [Inject]
    private readonly Chance _chance = null!;

    [Inject]
    private readonly Templates _templates = null!;

    [Inject]
    private readonly ModelLibrary _models = null!;

    [Inject]
    private readonly SceneService _scenes = null!;

    private PrefabCollectionLoader? _looks;
    private int _look;
    private StatusIndicatorView? _status;
    private Effect? _moment;

    [Field]
    public PeopleType PeopleType { get; set; }

    /// <summary>Whom the body belongs to.</summary>
    public PeopleController? Controller { get; internal set; }

    public Fsm Fsm => field ??= Object.Get<Fsm>()!;

    public WalkNavigationController Navigation => field ??= Object.Get<WalkNavigationController>()!;

    public Animator Animator => field ??= Object.Get<Animator>()!;

    /// <summary>What he looks like.</summary>
    public SceneObject? VisualInScene => _looks?.InstanceInScene;

    public PeopleWalkType CurrentWalkType { get; private set; }

    /// <summary>Where signs for him stand. Over an upper bunk they stay lower, or they would seem to hang over the way behind it.</summary>
    public Vector3 OverHead => Position + (Vector3.UnitY * (SignHeight - (Position.Y / 2f)));

    /// <summary>Metres per second that running gains.</summary>
    public float BonusSpeed { get; set; }

    public override float Speed =>
        (WalkModel?.Speed ?? UsualSpeed) + (CurrentWalkType == PeopleWalkType.Run ? BonusSpeed : 0f);

    public override float RotationSpeed => WalkModel?.RotationSpeed ?? UsualRotationSpeed;

    private PeopleWalkModel? WalkModel =>
        (int)CurrentWalkType < _settings.WalkModels.Length ? _settings.WalkModels[(int)CurrentWalkType] : null;

    /// <summary>Gives the body one of the looks of its kind, and not that of whoever came just before him.</summary>
    public void RefreshVisuals()
    {
        var kind = _settings.Kinds[PeopleType];
        _looks ??= new PrefabCollectionLoader(kind.PrefabFolder, prefix: "", Object, _templates, _models, _scenes);

        _look = _chance.Next(1, kind.PrefabsCount + 1);
        if (_look == Controller!.People.Find(Controller.Id - 1)?.View?._look)
        {
            _look = (_look % kind.PrefabsCount) + 1;
        }

        // The animator moves the first model that it finds, and some people push a cart.
        _looks.Load(_look.ToString("00", CultureInfo.InvariantCulture))?.SiblingIndex = 0;
        RefreshVisualsInternal();
    }

    public void SetWalkType(PeopleWalkType type)
    {
        CurrentWalkType = type;
        Animator.SetInteger("walkType", (int)type);
    }

    /// <summary>Shows over his head that he calls for somebody, or is called.</summary>
    public void ShowStatus(bool isVisible)
    {
        _status ??= Object.GetBelow<StatusIndicatorView>(includeInactive: true);
        _status?.Show(isVisible);
    }

    /// <summary>Plays an effect around him, until another one or none is asked for.</summary>
    public void ShowMoment(string? effect)
    {
        _moment ??= Object.Children.Select(static sign => sign.Get<Effect>()).FirstOrDefault(static effect => effect is not null);
        if (_moment is null)
        {
            return;
        }

        _moment.Object.Active = false;
        if (effect is not null)
        {
            _moment.Name = effect;
            _moment.Object.Active = true;
        }
    }

    public void PlayAnimation(string name) => Animator.Play(name);

    /// <summary>Puts him there at once, onto a seat or into a bed. The eye sees him get there.</summary>
    public void HopTo(Vector3 position, Quaternion rotation)
    {
        // He may still be turning from the last hop.
        var look = VisualInScene;
        var (from, turned) = (look?.WorldPosition ?? position, look?.WorldRotation ?? rotation);
        Navigation.Teleport(position, rotation);
        if (look is not null && (from != position || turned != rotation) && Vector3.Distance(from, position) < LongestHop)
        {
            var back = Quaternion.Inverse(rotation);
            Tween.KillAll(look);
            (look.Position, look.Rotation) = (Vector3.Transform(from - position, back), back * turned);
            look.MoveTo(Vector3.Zero, SecondsToFollow);
            look.TurnTo(Quaternion.Identity, SecondsToFollow);
        }
    }

    /// <summary>Ends whatever he is doing.</summary>
    public void SetIdle() => Animator.SetTrigger("goToIdle");

    void IAnimationFinishedListener.OnAnimationFinished() => Fsm.SendEvent("ANIMATION_COMPLETED");

    /// <summary>Ends what the body did for its last owner.</summary>
    internal void Release()
    {
        DisposeInternal();
        if (VisualInScene is { } look)
        {
            Tween.CompleteAll(look);
        }

        BonusSpeed = 0f;
        SetWalkType(PeopleWalkType.Normal);
        SetIdle();
        _status?.Show(false);
        ShowMoment(null);
        Fsm.Dispose();
        Controller = null;
    }

    protected virtual void RefreshVisualsInternal()
    {
    }

    protected virtual void DisposeInternal()
    {
    }
}
