using System.Numerics;
using Gatehouse.Engine.Input;
using Gatehouse.Engine.Scenes;

namespace Gatehouse.Engine.Interface.Pointing;

/// <summary>What a pointer does to the interface. Each pointer and button has one, which lives on from event to event.</summary>
public sealed class PointerEvent(int pointer, PointerButton button)
{
    public int Pointer => pointer;

    public PointerButton Button => button;

    /// <summary>On the screen, in pixels.</summary>
    public Vector2 Position { get; internal set; }

    /// <summary>The way since the last frame.</summary>
    public Vector2 Delta { get; internal set; }

    public Vector2 PressPosition { get; internal set; }

    /// <summary>The topmost object under the pointer that takes touches, looked up at this moment.</summary>
    public SceneObject? Under
    {
        get => field.OrNone();
        internal set;
    }

    /// <summary>The object that the press went to.</summary>
    public SceneObject? Pressed
    {
        get => field.OrNone();
        internal set;
    }

    /// <summary>The object that is being dragged, or scrolled.</summary>
    public SceneObject? Dragged
    {
        get => field.OrNone();
        internal set;
    }

    public bool IsDragging { get; internal set; }

    /// <summary>The press can still become a click. Once a drag has taken it over, the pointer-up means nothing.</summary>
    public bool CanClick { get; internal set; }

    /// <summary>Quick clicks on one object count up, and those on one spot, whatever has come there since.</summary>
    public int ClickCount { get; internal set; }

    /// <summary>The hand came for what it presses, or has had time to see it. Otherwise it still clicks where something else was.</summary>
    public bool IsAimed { get; internal set; }

    /// <summary>The turns of the wheel, in notches.</summary>
    public Vector2 Wheel { get; internal set; }

    /// <summary>The object pressed was told of it.</summary>
    internal bool IsHeard { get; set; }

    internal double PressTime { get; set; } = double.NegativeInfinity;

    /// <summary>When the last press came that was meant.</summary>
    internal double ClickTime { get; set; } = double.NegativeInfinity;

    internal SceneObject? LastPressed { get; set; }
}
