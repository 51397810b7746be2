using Gatehouse.Engine;
using Gatehouse.Engine.Logging;
using Gatehouse.Prison.Levels;
using Gatehouse.Prison.World.Garbage;
using Gatehouse.Prison.World.Jobs;
using Gatehouse.Prison.World.Time;
using Gatehouse.Prison.World.Zones;

namespace Gatehouse.Prison.People.Prisoners;

/// <summary>The necesities of a prisoner, and how angry he is about what he lacks.</summary>
public sealed class PrisonerNecesitiesSubController
{
    public static readonly NecesityType[] Types = [.. Enum.GetValues<NecesityType>().Where(type => type != NecesityType.Unknown)];

    private readonly int _id;
    private readonly int _angryThreshold;
    private readonly NecesityController[] _necesities;
    private int? _lastTime;
    private bool _isAtLimit;

    public PrisonerNecesitiesSubController(int id, DangerSetup danger, NecesitiesSettings settings, GarbageSystem garbage, Chance chance)
    {
        (_id, _angryThreshold) = (id, danger.AngryThreshold);
        _necesities = [.. Types.Select(type =>
        {
            var setup = settings.Necesities.FirstOrDefault(setup => setup.Type == type) ?? new NecesitySetup { Type = type };
            return new NecesityController(setup, chance.Next(danger.MinInitialNecesity, setup.MaxValue), garbage);
        })];
        RefreshAngryProgress();
    }

    /// <summary>A use of a zone begins to change this necesity.</summary>
    public event Action<NecesityController>? ModificationStarted;

    /// <summary>The use is over; the necesity has changed by so much.</summary>
    public event Action<NecesityController, int>? ModificationFinished;

    public IReadOnlyList<NecesityController> Necesities => _necesities;

    /// <summary>From 0, content, to 1: he breaks down.</summary>
    public float AngryProgress { get; private set; }

    /// <summary>He has broken down. Nothing makes that good again.</summary>
    public bool IsAngry { get; private set; }

    /// <summary>What he lacked most when he was last at his limit, before he is fetched.</summary>
    public NecesityType AngryFactor { get; private set; }

    public bool IsAngryFactorAgressive => AngryFactor is NecesityType.Hygiene or NecesityType.Security or NecesityType.Fun;

    public bool IsHurt => Find(NecesityType.Health).IsBelowThreshold;

    /// <summary>Time changes nothing while it is set, and nothing is made up for afterwards.</summary>
    public bool NecesitiesPaused { get; set; }

    public bool IsRegenerating { get; set; }

    public NecesityController Find(NecesityType type) => _necesities[(int)type - 1];

    public void OnGameMinuteElapsed(int unifiedTime)
    {
        var lastTime = _lastTime;
        _lastTime = unifiedTime;
        if (lastTime is not { } from || NecesitiesPaused)
        {
            return;
        }

        var hours = UnifiedTime.ToMinutes(UnifiedTime.CalculateDuration(from, unifiedTime)) / 60f;
        foreach (var necesity in _necesities)
        {
            necesity.Advance(hours, IsRegenerating);
        }

        RefreshAngryProgress();
        var wasAtLimit = _isAtLimit;
        _isAtLimit = AngryProgress >= 1f;
        if (_isAtLimit && !wasAtLimit)
        {
            (IsAngry, AngryFactor) = (true, _necesities.MinBy(necesity => necesity.Value)!.Type);
            Log.Info($"#Angry# Prisoner {_id} has become angry due to low necesities. The worst is {AngryFactor}");
        }
    }

    /// <summary>What one use of a zone does to him.</summary>
    /// <param name="reward">What it adds to each necesity.</param>
    public IJobEffect[] CreateEffects(Func<NecesityType, int> reward) =>
        [.. Types.Where(type => reward(type) > 0).Select(type => new NecesityModifierJobEffect(this, type, reward(type)))];

    /// <summary>Something does him good at once.</summary>
    /// <param name="reward">What it adds to each necesity.</param>
    public void Gain(Func<NecesityType, int> reward)
    {
        foreach (var necesity in _necesities)
        {
            if (reward(necesity.Type) is > 0 and var gained)
            {
                necesity.SetValue(necesity.Value + gained);
            }
        }

        RefreshAngryProgress();
    }

    internal void StartModification(NecesityController necesity, int targetValue)
    {
        necesity.SetTargetValue(targetValue);
        ModificationStarted?.Invoke(necesity);
    }

    internal void FinishModification(NecesityController necesity, int change)
    {
        necesity.SetTargetValue(null);
        RefreshAngryProgress();
        ModificationFinished?.Invoke(necesity, change);
    }

    private void RefreshAngryProgress() => AngryProgress =
        Math.Clamp((float)_necesities.Sum(static necesity => necesity.MaxValue - necesity.Value) / _angryThreshold, 0f, 1f);
}
