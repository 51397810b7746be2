using Gatehouse.Prison.Data;

namespace Gatehouse.Prison.Economy;

/// <summary>Something that multiplies the income: for a while, or for good.</summary>
public sealed class ProfitsMultiplierController(ProfitsMultiplierStaticModel template)
{
    public ProfitsMultiplierStaticModel Template => template;

    public string Id => template.Id;

    public bool IsActive { get; private set; }

    /// <summary>How many seconds of the longest time are used up.</summary>
    public float ElapsedTime { get; private set; }

    public bool IsUnlimited => template.Duration < 1;

    /// <summary>In seconds. Something that has no end has no meaningful one.</summary>
    public int RemainingTime => template.Duration - (int)ElapsedTime;

    /// <summary>What is left of the longest time, from 0 to 1.</summary>
    public float Progress => (float)RemainingTime / template.Duration;

    /// <summary>The longest time leaves room for another whole step.</summary>
    public bool HasRoomForStep => !IsActive || ElapsedTime >= template.StepDuration;

    /// <summary>Begins with one step of time.</summary>
    public void Start()
    {
        if (!IsActive)
        {
            IsActive = true;
            ElapsedTime = IsUnlimited ? 0 : template.StepDuration * ((template.Duration / template.StepDuration) - 1);
        }
    }

    /// <summary>Adds one step of time, up to the longest.</summary>
    public void AddStepTime()
    {
        if (!IsUnlimited)
        {
            Start();
            ElapsedTime = Math.Clamp(ElapsedTime - template.StepDuration, 0, template.Duration);
        }
    }

    public void Tick(float deltaTime)
    {
        if (IsActive && !IsUnlimited)
        {
            ElapsedTime += deltaTime;
            IsActive = ElapsedTime < template.Duration;
        }
    }

    public void Load(float elapsedTime, bool isActive) => (ElapsedTime, IsActive) = (elapsedTime, isActive);
}
