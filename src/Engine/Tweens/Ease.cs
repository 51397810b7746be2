namespace Gatehouse.Engine.Tweens;

/// <summary>How a tween spreads its way over its time.</summary>
public enum Ease
{
    /// <summary>Fast first, then slower: what every tween does that asks for nothing else.</summary>
    OutQuad,
    Linear,
    InQuad,

    /// <summary>Goes past the end by the overshoot and comes back.</summary>
    OutBack,

    /// <summary>Draws back by the overshoot before it leaves.</summary>
    InBack,
    OutBounce,
    InBounce,

    /// <summary>Goes to the end and back in as many legs as the overshoot says: 2 is there and back once.</summary>
    Flash,
}

public static class Easing
{
    public const float Overshoot = 1.7f;

    /// <summary>How much of the way is done after that part of the time, both from 0 to 1.</summary>
    public static float At(this Ease ease, float time, float overshoot = Overshoot) => ease switch
    {
        Ease.Linear => time,
        Ease.InQuad => time * time,
        Ease.OutBack => 1f - InBack(1f - time, overshoot),
        Ease.InBack => InBack(time, overshoot),
        Ease.OutBounce => OutBounce(time),
        Ease.InBounce => 1f - OutBounce(1f - time),
        Ease.Flash => Flash(time, MathF.Max(1f, MathF.Round(overshoot))),
        _ => time * (2f - time),
    };

    private static float InBack(float time, float overshoot) => time * time * (((overshoot + 1f) * time) - overshoot);

    // Four parabolas, each a quarter as high as the one before.
    private static float OutBounce(float time)
    {
        const float Steepness = 7.5625f;
        const float Width = 2.75f;
        var (middle, floor) = time switch
        {
            < 1f / Width => (0f, 0f),
            < 2f / Width => (1.5f / Width, 0.75f),
            < 2.5f / Width => (2.25f / Width, 0.9375f),
            _ => (2.625f / Width, 0.984375f),
        };
        return (Steepness * (time - middle) * (time - middle)) + floor;
    }

    private static float Flash(float time, float legs)
    {
        var way = time * legs % 2f;
        return way <= 1f ? way : 2f - way;
    }
}
