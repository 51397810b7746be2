using System.Numerics;
using Gatehouse.Engine.Drawing.Animation;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Tweens;

namespace Gatehouse.Prison.Tutorials.Pointers;

/// <summary>An arrow that bobs over a place of the prison. It takes a second to come, and one to go.</summary>
public sealed class TutorialWorldPointer : Component
{
    private const float Seconds = 1;
    private const string IsVisible = "IsVisible";

    private Animator Animator => field ??= Object.Get<Animator>()!;

    public void ShowWorldPointer(Vector3 worldPoint, Action onFinished)
    {
        Tween.KillAll(this);
        Object.Active = true;
        Object.WorldPosition = worldPoint;
        Animator.SetBool(IsVisible, true);
        Wait(onFinished);
    }

    public void HideWorldPointer(Action onFinished)
    {
        Tween.KillAll(this);
        Animator.SetBool(IsVisible, false);
        Wait(HideInstantly).Then(onFinished);
    }

    public void HideInstantly() => Object.Active = false;

    private Tween Wait(Action then) => new Sequence().For(this).Interval(Seconds).Then(then);
}
