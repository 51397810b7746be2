namespace Gatehouse.Engine.Frames;

/// <summary>Where in the frame a part of the engine has its turn; <see cref="Frame"/> holds the whole order.</summary>
public enum FrameMoment
{
    Input,
    Touch,
    Tweens,
    Draw,
}

/// <summary>A part of the engine that works once in every frame.</summary>
public interface IFrameStep
{
    FrameMoment Moment { get; }

    void Run(float seconds);
}
