/*
 * Common base for loading screens: derived classes control visibility, callers report progress.
 */
using Gatehouse.Engine.Scenes;

namespace Gatehouse.Framework.Presentation.Screens;

public abstract class LoadingScreen : Component
{
    public bool IsVisible { get; protected set; }
    public float Progress { get; set; }
    public abstract void Show();
    public abstract void Hide();
}
