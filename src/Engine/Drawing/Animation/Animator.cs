using System.Numerics;
using Gatehouse.Engine.Drawing.Models;
using Gatehouse.Engine.Files;
using Gatehouse.Engine.Logging;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Wiring;

namespace Gatehouse.Engine.Drawing.Animation;

/// <summary>Is told when an animator on the object or below leaves a clip that informs.</summary>
public interface IAnimationFinishedListener
{
    void OnAnimationFinished();
}

/// <summary>Plays the clips of an animation file on its object: at once when asked by name, else what the parameters call for.</summary>
public sealed class Animator : Component, IUpdated
{
    private const float BlendTime = 0.2f;
    private const float MostAhead = 60f;

    private readonly Dictionary<string, int> _parameters = new(StringComparer.Ordinal);
    private Animations? _animations;
    private IClock _clock = null!;
    private AnimationSet? _set;
    private IReadOnlyList<Track> _tracks = [];
    private SceneObject?[] _moved = [];
    private (Vector3 Position, Quaternion Rotation, Vector3 Scale)[] _rest = [];
    private bool _isAsked;
    private bool _isFigure;
    private Clip? _clipBefore;
    private double _time;
    private double _timeSince;
    private double _start;

    /// <summary>The file below content/animations; without one, the figure that the object shows knows its own.</summary>
    [Field]
    public string Animations { get; set; } = "";

    /// <summary>The clip that plays from the start on.</summary>
    [Field]
    public string Plays { get; set; } = "";

    /// <summary>1 plays clips as fast as they are written, less is slower.</summary>
    [Field]
    public float Speed
    {
        get;
        set
        {
            if (Clip is not null)
            {
                // What has been played so far was played at the old speed.
                (_time, _timeSince) = (Time, _clock.Time);
            }

            (field, NextTurn) = (value, 0);
        }
    }
        = 1f;

    /// <summary>What plays now, or none.</summary>
    public Clip? Clip { get; private set; }

    /// <summary>The name of what plays now, or "".</summary>
    public string StateName => Clip?.Name ?? "";

    /// <summary>Seconds into the clip, or into its present round. A figure's rounds follow its own clock, so that it walks on in step.</summary>
    public float ClipTime => Clip?.TimeAt(_isFigure && Clip.End == ClipEnd.Loop ? Time : Played) ?? 0;

    /// <summary>What played before, as long as the body is on its way from there.</summary>
    internal Clip? ClipBefore => Blend < 1 ? _clipBefore : null;

    internal float TimeBefore { get; private set; }

    /// <summary>From 0, as before, to 1, all in the present clip.</summary>
    internal float Blend => _clipBefore is null ? 1 : (float)Math.Min(Played / BlendTime, 1);

    private AnimationSet? Set => _set ??= FindSet();

    /// <summary>Its own clock. It needs no update to go on, and goes on for days.</summary>
    private double Time => _time + ((_clock.Time - _timeSince) * Speed);

    /// <summary>Seconds since the clip began.</summary>
    private double Played => Time - _start;

    /// <summary>Plays a clip from its start.</summary>
    public void Play(string clip)
    {
        if (Set is not null)
        {
            if (Set.Clips.TryGetValue(clip, out var found))
            {
                _isAsked = true;
                Enter(found);
            }
            else
            {
                Log.Error($"{Object.Path}: {Set.Name} has no animation \"{clip}\".{Suggest.For(clip, Set.Clips.Keys)}");
            }
        }
    }

    public void SetTrigger(string trigger)
    {
        if (Set?.Triggers.TryGetValue(trigger, out var clip) == true)
        {
            if (clip.Length == 0)
            {
                Rest();
            }
            else
            {
                Play(clip);
            }
        }
    }

    public void SetBool(string parameter, bool value) => SetInteger(parameter, value ? 1 : 0);

    public void SetInteger(string parameter, int value)
    {
        if (_parameters.GetValueOrDefault(parameter) != value)
        {
            _parameters[parameter] = value;
            if (!_isAsked)
            {
                Rest();
            }
        }
    }

    public void Update(float seconds)
    {
        if (Clip is null)
        {
            Rest();
        }

        if (Clip is not null && Played >= Clip.Seconds)
        {
            GoOn(Clip);
        }

        MoveObjects();
        NextTurn = Clip is null || _moved.Length > 0 ? 0
            : Clip.End is ClipEnd.Loop or ClipEnd.Hold ? double.PositiveInfinity
            : _clock.Time + ((Clip.Seconds - Played) / Speed);
    }

    protected override void OnActivate()
    {
        if (Clip is null)
        {
            Rest();
        }
    }

    protected override void OnStart()
    {
        if (Plays.Length > 0)
        {
            Play(Plays);

            // A round goes on as if it had always played.
            _start = Clip is { End: ClipEnd.Loop } ? 0 : _start;
        }
    }

    [Inject]
    private void Use(Animations animations, Chance chance, IClock clock)
    {
        (_animations, _clock) = (animations, clock);

        // Not everybody does the same at the same moment.
        _time = chance.Between(0, MostAhead);
    }

    private AnimationSet? FindSet()
    {
        var name = Animations.Length > 0 ? Animations : Object.GetBelow<Model>(includeInactive: true)?.Data?.Figure?.Animations ?? "";
        return name.Length > 0 ? _animations?.Find(name) : null;
    }

    private void GoOn(Clip ended)
    {
        switch (ended.End)
        {
            case ClipEnd.Rest:
                Rest();
                break;
            case ClipEnd.Next when Set!.Clips.TryGetValue(ended.Next, out var next):
                Enter(next);
                break;
            case ClipEnd.Off:
                PutBack();
                Clip = null;
                Object.Active = false;
                break;
        }
    }

    /// <summary>Does what the parameters call for.</summary>
    private void Rest()
    {
        _isAsked = false;
        foreach (var rule in Set?.RestRules ?? [])
        {
            if (Fits(rule))
            {
                if (Clip?.Name != rule.Clip && Set!.Clips.TryGetValue(rule.Clip, out var clip))
                {
                    Enter(clip);
                }

                return;
            }
        }
    }

    private bool Fits(RestRule rule)
    {
        foreach (var (parameter, value) in rule.Conditions)
        {
            if (_parameters.GetValueOrDefault(parameter) != value)
            {
                return false;
            }
        }

        return true;
    }

    private void Enter(Clip clip)
    {
        var left = Clip;

        if (Speed == 0)
        {
            // Without time he would never get there.
            _clipBefore = null;
        }
        else if (Blend > 0.5f)
        {
            // What has hardly begun leaves no trace: whoever arrives and sits down does so out of his last step, whoever walks on has not stopped.
            (_clipBefore, TimeBefore) = (left, ClipTime);
        }
        else if (_clipBefore == clip)
        {
            _clipBefore = null;
        }

        (Clip, _start, NextTurn) = (clip, Time, 0);
        FindMoved(clip);
        MoveObjects();
        if (left is { Informs: true })
        {
            for (var above = Object; above is not null; above = above.Parent)
            {
                foreach (var listener in above.Components.OfType<IAnimationFinishedListener>().ToArray())
                {
                    listener.OnAnimationFinished();
                }
            }
        }
    }

    // A figure's limbs are posed by the painter; anything else has an object for each part.
    private void FindMoved(Clip clip)
    {
        PutBack();
        _isFigure = Object.GetBelow<Model>(includeInactive: true)?.Data?.Figure is not null;
        if (_isFigure)
        {
            return;
        }

        _tracks = clip.Tracks;
        _moved = [.. _tracks.Select(track => track.Part == "." ? Object : Object.Find(track.Part))];
        _rest = [.. _moved.Select(moved => moved is null ? default : (moved.Position, moved.Rotation, moved.Scale))];
    }

    private void PutBack()
    {
        for (var i = 0; i < _moved.Length; i++)
        {
            Move(i, null);
        }

        _moved = [];
    }

    private void MoveObjects()
    {
        for (var i = 0; i < _moved.Length; i++)
        {
            Move(i, _tracks[i].At(ClipTime, Clip!));
        }
    }

    // Without a value the object goes back to where it was; only what its track changes is touched.
    private void Move(int i, Vector3? value)
    {
        if (_moved[i] is not { IsDestroyed: false } moved)
        {
            return;
        }

        var (position, rotation, scale) = _rest[i];
        switch (_tracks[i].Kind)
        {
            case TrackKind.Turn:
                moved.Rotation = value is null ? rotation : Angles.ToRotation(value.Value) * rotation;
                break;
            case TrackKind.Move:
                moved.Position = position + (value ?? Vector3.Zero);
                break;
            case TrackKind.Size:
                moved.Scale = scale * (value ?? Vector3.One);
                break;
        }
    }
}
