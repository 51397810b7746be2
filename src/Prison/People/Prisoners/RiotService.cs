using Gatehouse.Engine;
using Gatehouse.Engine.Logging;

namespace Gatehouse.Prison.People.Prisoners;

public sealed record RiotSettings
{
    public RiotProgressSetupNode[] ProgressSetup { get; init; } = [];

    /// <summary>In seconds.</summary>
    public int RiotDuration { get; init; } = 120;
}

/// <summary>How likely a riot is in a game hour, while the anger of all prisoners lies in that range.</summary>
public sealed record RiotProgressSetupNode(float[] Range, float RiotProbability);

/// <summary>Knows when the prisoners are ready for a riot, and how long one lasts.</summary>
public sealed class RiotService(RiotSettings settings, Chance chance)
{
    /// <summary>It will last so many seconds.</summary>
    public event Action<int>? RiotStarted;

    /// <summary>The guards have ended it, or its time is over.</summary>
    public event Action? RiotEnded;

    /// <summary>Another second has gone by; so many are left.</summary>
    public event Action<int>? RiotUpdated;

    public bool IsReadyToStartARiot { get; private set; }

    public bool IsRiotOnProgress { get; private set; }

    /// <summary>Seconds since the riot began.</summary>
    public float RiotTimeElapsed { get; private set; }

    /// <param name="globalAngryProgress">From 0 to 1.</param>
    public void CheckForRiot(float globalAngryProgress)
    {
        if (!IsRiotOnProgress && chance.Happens(CalculateRiotProbability(globalAngryProgress)))
        {
            IsReadyToStartARiot = true;
            Log.Info("#Riot# A riot is brewing and ready to start!");
        }
    }

    public void StartRiot()
    {
        (IsRiotOnProgress, RiotTimeElapsed) = (true, 0f);
        Log.Info("#Riot# A riot has started in the prison.");
        RiotStarted?.Invoke(settings.RiotDuration);
    }

    public void FinishRiot()
    {
        IsRiotOnProgress = false;
        Log.Info("#Riot# The riot has finished.");
        RiotEnded?.Invoke();
    }

    /// <summary>A riot stays behind in the prison that is left.</summary>
    public void Dispose()
    {
        if (IsRiotOnProgress)
        {
            FinishRiot();
        }
    }

    public void Tick(float deltaTime)
    {
        if (!IsRiotOnProgress)
        {
            return;
        }

        var before = (int)RiotTimeElapsed;
        RiotTimeElapsed += deltaTime;
        if ((int)RiotTimeElapsed > before)
        {
            RiotUpdated?.Invoke(settings.RiotDuration - (int)RiotTimeElapsed);
        }

        if (RiotTimeElapsed >= settings.RiotDuration)
        {
            IsRiotOnProgress = false;
            Log.Info("#Riot# Has timed out without being finished by the guards.");
            RiotEnded?.Invoke();
        }
    }

    private float CalculateRiotProbability(float anger) =>
        Array.Find(settings.ProgressSetup, node => node.Range[0] <= anger && anger <= node.Range[1])?.RiotProbability ?? 0f;
}
