using Gatehouse.Engine.Interface;
using Gatehouse.Engine.Scenes;

namespace Gatehouse.Prison.Menus.Widgets;

/// <summary>Lets the label that carries it say what is lacking, or nothing.</summary>
public sealed class AlertMessageWidget : Component
{
    public void ShowMessage(string key)
    {
        Object.Get<TextLocalize>()!.Localize(key);
        Object.Active = true;
    }

    public void Hide() => Object.Active = false;
}
